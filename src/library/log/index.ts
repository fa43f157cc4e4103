export { LogFile, log, silenceLogWhen } from "./log";
export { HIDDEN, redact } from "./redact";
