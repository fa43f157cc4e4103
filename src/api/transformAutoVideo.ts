import { isObject } from "@/library/Utils/guards";
import type { CarVideo } from "./records";
import { transformResponseData } from "./transform";

const text = (value: unknown): string | undefined => (typeof value === "string" && value ? value : undefined);

/** One video of an offer as the app shows it; nothing when it can't be played. */
export function transformAutoVideo(video: unknown): CarVideo | undefined {
  const { type, data } = transformResponseData<{ type?: unknown; data?: unknown }>(video);
  const videoId = isObject(data) && text(data.videoId);
  if (!videoId || !text(type)) return undefined;
  return {
    type: String(type),
    data: { urlPreview: text(data.urlPreview), urlOriginal: text(data.urlOriginal), videoId },
  };
}
