export const YOUTUBE_VIDEO_OPEN = "YouTubeVideo/OPEN";
export const YOUTUBE_VIDEO_CLOSE = "YouTubeVideo/CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [YOUTUBE_VIDEO_OPEN]: EmbeddedVideo;
    [YOUTUBE_VIDEO_CLOSE]: undefined;
  }
}

export interface EmbeddedVideo {
  /** The video's id at the public video service. */
  videoId: string;
  title?: string;
  /** The video has played to its end. */
  onVideoEnd?(): void;
}
