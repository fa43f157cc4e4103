import { lazy, Suspense } from "react";
import { View } from "react-native";
import { log } from "@/library/log";
import { untilLoaded } from "@/library/Utils/timing";
import type { VideoProps } from "@/platform/VideoPlayer";

const VideoPlayer = lazy(async () => ({
  default: (await untilLoaded(() => import("@/platform/VideoPlayer"))).VideoPlayer,
}));

/** A video. The player is loaded with the first one. */
export const VideoView = (props: VideoProps) => (
  <Suspense fallback={<View style={props.style} />}>
    <VideoPlayer
      onLoadStart={() => log("VIDEO onLoadStart")}
      onVideoError={(event) => log("VIDEO onVideoError", event)}
      onVideoEnd={() => log("VIDEO onVideoEnd")}
      {...props}
    />
  </Suspense>
);
