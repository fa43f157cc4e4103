import { useEventListener } from "expo";
import { useVideoPlayer, VideoView } from "expo-video";
import { useEffect, useImperativeHandle, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { VIDEO_FITS, type VideoProps, videoHandle } from "./videoTypes";

const PROGRESS_SECONDS = 0.25;

export function VideoPlayer({
  source,
  reference,
  paused = false,
  volume = 1,
  repeat = false,
  resizeMode = "contain",
  controls = false,
  isEager = false,
  allowsExternalPlayback = true,
  onLoadStart,
  onLoad,
  onProgress,
  onVideoError,
  onVideoEnd,
  ...rest
}: VideoProps) {
  const box = useRef<View>(null);
  const player = useVideoPlayer({ uri: source.uri }, (created) => {
    created.timeUpdateEventInterval = PROGRESS_SECONDS;
    created.bufferOptions = { waitsToMinimizeStalling: !isEager };
  });
  useImperativeHandle(reference, () =>
    videoHandle(box, (seconds) => {
      player.currentTime = seconds;
    }),
  );
  useEffect(() => {
    Object.assign(player, { volume, muted: volume === 0, loop: repeat, allowsExternalPlayback });
  }, [player, volume, repeat, allowsExternalPlayback]);
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);
  useEventListener(player, "statusChange", ({ status, error }) => {
    if (status === "loading") onLoadStart?.();
    if (status === "error") onVideoError?.({ message: error?.message });
  });
  useEventListener(player, "sourceLoad", ({ duration }) => onLoad?.({ duration }));
  useEventListener(player, "timeUpdate", ({ currentTime }) => onProgress?.({ currentTime }));
  useEventListener(player, "playToEnd", () => onVideoEnd?.());
  return (
    <View {...rest} ref={box}>
      <VideoView
        player={player}
        nativeControls={controls}
        contentFit={VIDEO_FITS[resizeMode]}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}
