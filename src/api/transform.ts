import { toCamelcaseKeysData, toSnakecaseKeysData } from "@/library/Utils/keyCase";

/** The keys as the servers write them, at every depth. */
export const transformRequestData = (value: unknown): unknown => toSnakecaseKeysData(value);

/** The keys as the app writes them, at every depth. The caller names the shape that comes out. */
export function transformResponseData<Converted>(value: unknown): Converted;
export function transformResponseData(value: unknown): unknown {
  return toCamelcaseKeysData(value);
}
