import { uuid1 } from "@/platform/uuid";

export function catchFunctionCall<T>(run: () => T, onFail: (error: unknown) => void): T | undefined {
  try {
    return run();
  } catch (error) {
    onFail(error);
    return undefined;
  }
}

export const runFunction = <T>(run: () => T): T => run();

export const getUniqueId = (): string => uuid1();

export const getRandomColor = (): string =>
  `#${Array.from({ length: 6 }, () => "0123456789ABCDEF"[Math.floor(Math.random() * 16)]).join("")}`;
