import { LogFile, type LogLevel } from "./LogFile";

type Write = (...values: unknown[]) => void;

let isSilent = () => false;

/** The build type belongs to a service that logs itself, so it is handed in and asked at every call. */
export function silenceLogWhen(condition: () => boolean): void {
  isSilent = condition;
}

const writer =
  (level: LogLevel): Write =>
  (...values) => {
    if (!isSilent()) LogFile.write(level, ...values);
  };

/** The first value is a tag by convention: `log("@app", "runApp")`. */
export const log: Write & { warn: Write; error: Write } = Object.assign(writer("info"), {
  warn: writer("warn"),
  error: writer("error"),
});
