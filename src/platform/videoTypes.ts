import type { Ref, RefObject } from "react";
import type { View, ViewProps } from "react-native";

export interface VideoHandle extends Pick<View, "measureInWindow"> {
  seek(seconds: number): void;
}

/** By `resizeMode`, as browsers and the phones' player call it. */
export const VIDEO_FITS = { contain: "contain", cover: "cover", stretch: "fill" } as const;

/** Sound doesn't heed the phone's silent switch. */
export interface VideoProps extends Omit<ViewProps, "children"> {
  source: { uri?: string };
  reference?: Ref<VideoHandle>;
  paused?: boolean;
  /** From 0 to 1. */
  volume?: number;
  repeat?: boolean;
  resizeMode?: keyof typeof VIDEO_FITS;
  /** The platform's own. */
  controls?: boolean;
  /** Begins before it is sure to have enough for a smooth run. */
  isEager?: boolean;
  /** May go on to a television. */
  allowsExternalPlayback?: boolean;
  onLoadStart?(): void;
  /** Times are in seconds. */
  onLoad?(event: { duration: number }): void;
  onProgress?(event: { currentTime: number }): void;
  onVideoError?(event: { message?: string }): void;
  onVideoEnd?(): void;
}

export const videoHandle = (box: RefObject<View | null>, seek: VideoHandle["seek"]): VideoHandle => ({
  seek,
  measureInWindow: (answer) => box.current?.measureInWindow(answer),
});
