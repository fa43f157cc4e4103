export { errorText, jsonText } from "./jsonText";
export { isLogFile, LogFile, log, silenceLogWhen } from "./log";
export { HIDDEN, hideValue, redact } from "./redact";
export { privateText, withoutPrivate } from "./withoutPrivate";
