import { device } from "@/platform/device";
import { fileLog } from "@/platform/fileLog";
import { files } from "@/platform/files";
import type { FileLogger } from "@/platform/types";
import { redact } from "./redact";

const DEEPEST = 4;

/** The values of one log call as JSON text, four levels deep, without functions and secrets. */
export function logText(values: unknown[]): string {
  return JSON.stringify(redact(copy(values, 0)), null, 1);
}

/** Errors, dates and collections hold nothing that counts as a member of theirs. */
function membersOf(source: object | null): object {
  if (source instanceof Error) {
    const { name, message, stack, cause } = source;
    return { ...source, name, message, stack, ...(cause === undefined ? {} : { cause }) };
  }
  return source instanceof Map || source instanceof Set ? [...source] : (source ?? {});
}

function copy(source: object | null, depth: number): object {
  const members = Object.entries(membersOf(source)).filter(([, value]) => typeof value !== "function");
  return Object.fromEntries(
    members.map(([key, value]) => {
      if (typeof value !== "object" || value instanceof Date) return [key, value];
      return [key, depth < DEEPEST ? copy(value, depth + 1) : "[...MORE]"];
    }),
  );
}

type LogLevel = "info" | "warn" | "error";

const twoDigits = (value: number) => String(value).padStart(2, "0");

function fileName(start: Date): string {
  const day = [start.getDate(), start.getMonth() + 1].map(twoDigits);
  const time = [start.getHours() % 12 || 12, start.getMinutes(), start.getSeconds()].map(twoDigits);
  return `${[...day, start.getFullYear()].join("_")}___${time.join("_")}_log.txt`;
}

/** Documents that were sent in a chat lie beside them. */
export const isLogFile = (file: string): boolean => file.endsWith("_log.txt");

const name = fileName(new Date());
let isEnabled = false;
let logger: FileLogger | undefined;

function location(file: string): string {
  const path = `${files.documentsDir}/${file}`;
  return device.os === "ios" || path.includes("file://") ? path : `file://${path}`;
}

/** The text file that takes the log of this run, once the developer screen has switched it on. */
export const LogFile = {
  name,

  write(level: LogLevel, ...values: unknown[]): void {
    if (!isEnabled) return;
    try {
      logger ??= fileLog(name);
      logger[level]?.(logText(values));
    } catch {
      // A failure to log must not stop the work that is being logged.
    }
  },

  getIsEnable: () => isEnabled,

  setIsEnable(on: boolean): void {
    isEnabled = on;
  },

  async getFilesList(): Promise<{ url: string; name: string }[]> {
    const found = await files.list(files.documentsDir).catch(() => []);
    return found
      .map((file) => file.name)
      .filter(isLogFile)
      .sort()
      .reverse()
      .map((file) => ({ url: location(file), name: file }));
  },

  async share(mode: "last" | "all" = "last"): Promise<unknown> {
    if (mode === "all") {
      const list = await LogFile.getFilesList();
      return files.share({ title: "Файлы с логами", urls: list.map((file) => file.url) });
    }
    return files.share({ title: name, url: location(name), type: "text/plain", filename: name });
  },
};

type Write = (...values: unknown[]) => void;

let isSilent = () => false;

/** The build type belongs to a service that logs itself, so it is passed in and read at every call. */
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
