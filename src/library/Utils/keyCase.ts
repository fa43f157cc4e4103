import { isPlainRecord } from "./records";

const toSnake = (key: string): string =>
  key.replace(/[\s.-]+|(?<=[a-z\d])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, "_").toLowerCase();

/** An underscore in front of a key is a part of its name. */
const toCamel = (key: string): string =>
  key.replace(/(?<=[^_])[\s._-]+([a-z\d])/g, (_match, letter: string) => letter.toUpperCase());

function convert(value: unknown, rename: (key: string) => string): unknown {
  if (Array.isArray(value)) return value.map((item) => convert(item, rename));
  if (!isPlainRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [rename(key), convert(item, rename)]));
}

/** A copy with the keys of every depth as the servers write them. Nothing gives an empty record. */
export function toSnakecaseKeysData(data: readonly unknown[]): unknown[];
export function toSnakecaseKeysData(data: object | null | undefined): Record<string, unknown>;
export function toSnakecaseKeysData(data: unknown): unknown;
export function toSnakecaseKeysData(data: unknown): unknown {
  return convert(data || {}, toSnake);
}

/** A copy with the keys of every depth as the app writes them. Nothing gives an empty record. */
export function toCamelcaseKeysData(data: readonly unknown[]): unknown[];
export function toCamelcaseKeysData(data: object | null | undefined): Record<string, unknown>;
export function toCamelcaseKeysData(data: unknown): unknown;
export function toCamelcaseKeysData(data: unknown): unknown {
  return convert(data || {}, toCamel);
}
