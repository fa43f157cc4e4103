export { LogFile } from "./LogFile";
export { log, silenceLogWhen } from "./log";
export { HIDDEN, redact } from "./redact";
