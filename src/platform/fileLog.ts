import { appendText } from "./files";
import type { FileLog, FileLogger } from "./types";

/** Records are written in batches, since a single action may log dozens of them. */
const BATCH_MS = 300;

export const fileLog: FileLog = (fileName) => {
  let waiting = "";
  let writing = Promise.resolve();

  const flush = (): void => {
    const records = waiting;
    waiting = "";
    // A log that can't be written must not break the app.
    writing = writing.then(() => appendText(fileName, records)).catch(() => {});
  };
  const record =
    (level: keyof FileLogger) =>
    (text: string): void => {
      if (waiting === "") setTimeout(flush, BATCH_MS);
      waiting += `${new Date().toISOString()} | ${level.toUpperCase()} | ${text}\n`;
    };

  return { info: record("info"), warn: record("warn"), error: record("error") };
};
