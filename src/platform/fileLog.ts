import { appendText } from "./documents";
import type { FileLog, FileLogger } from "./types";

/** Records are gathered for this long, in ms, since a single action may leave dozens of them. */
const PAUSE = 300;

export const fileLog: FileLog = (fileName) => {
  let waiting = "";
  let writing = Promise.resolve();

  const flush = (): void => {
    const records = waiting;
    waiting = "";
    // A log that can't be written must not be the reason why the app fails.
    writing = writing.then(() => appendText(fileName, records)).catch(() => {});
  };
  const record =
    (level: keyof FileLogger) =>
    (text: string): void => {
      if (waiting === "") setTimeout(flush, PAUSE);
      waiting += `${new Date().toISOString()} | ${level.toUpperCase()} | ${text}\n`;
    };

  return { info: record("info"), warn: record("warn"), error: record("error") };
};
