import { isObject } from "@/library/Utils/guards";
import { toCamelcaseKeysData, toSnakecaseKeysData } from "@/library/Utils/objects";

/** Converts keys to snake_case, at every depth. */
export const transformRequestData = (value: unknown): unknown => toSnakecaseKeysData(value);

/** Converts keys to camelCase, at every depth. The caller gives the type of the result. */
export function transformResponseData<Converted>(value: unknown): Converted;
export function transformResponseData(value: unknown): unknown {
  return toCamelcaseKeysData(value);
}

export interface CarVideo {
  type: string;
  data: { urlPreview?: string; urlOriginal?: string; videoId: string };
}

const text = (value: unknown): string | undefined => (typeof value === "string" && value ? value : undefined);

/** One video of an offer as the app shows it; undefined when it can't be played. */
export function transformAutoVideo(video: unknown): CarVideo | undefined {
  const { type, data } = transformResponseData<{ type?: unknown; data?: unknown }>(video);
  const videoId = isObject(data) && text(data.videoId);
  if (!videoId || !text(type)) return undefined;
  return {
    type: String(type),
    data: { urlPreview: text(data.urlPreview), urlOriginal: text(data.urlOriginal), videoId },
  };
}
