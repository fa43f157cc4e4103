export const YOUTUBE_VIDEO_OPEN = "YouTubeVideo/OPEN";
export const YOUTUBE_VIDEO_CLOSE = "YouTubeVideo/CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [YOUTUBE_VIDEO_OPEN]: Record<string, unknown>;
    [YOUTUBE_VIDEO_CLOSE]: undefined;
  }
}
