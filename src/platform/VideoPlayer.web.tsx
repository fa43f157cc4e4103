import { useEffect, useImperativeHandle, useRef } from "react";
import { View } from "react-native";
import { VIDEO_FITS, type VideoProps, videoHandle } from "./videoTypes";

/** The browser's own player. */
export function VideoPlayer({
  source,
  reference,
  paused = false,
  volume = 1,
  repeat,
  resizeMode = "contain",
  controls,
  isEager: _none,
  allowsExternalPlayback = true,
  onLoadStart,
  onLoad,
  onProgress,
  onVideoError,
  onVideoEnd,
  ...rest
}: VideoProps) {
  const box = useRef<View>(null);
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(reference, () =>
    videoHandle(box, (seconds) => {
      if (video.current) video.current.currentTime = seconds;
    }),
  );
  useEffect(() => {
    if (video.current) video.current.volume = volume;
  }, [volume]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another video starts anew
  useEffect(() => {
    if (paused) video.current?.pause();
    // Browsers refuse to start sound that nobody asked for; the controls still can.
    else video.current?.play().catch(() => {});
  }, [paused, source.uri]);
  return (
    <View {...rest} ref={box}>
      <video
        ref={video}
        src={source.uri}
        playsInline
        muted={volume === 0}
        loop={repeat}
        controls={controls}
        disableRemotePlayback={!allowsExternalPlayback}
        style={{ position: "absolute", inset: 0, width: "100%", height: "100%", objectFit: VIDEO_FITS[resizeMode] }}
        onLoadStart={onLoadStart}
        onLoadedMetadata={({ currentTarget: { duration } }) => onLoad?.({ duration })}
        onTimeUpdate={({ currentTarget: { currentTime } }) => onProgress?.({ currentTime })}
        onError={({ currentTarget: { error } }) => onVideoError?.({ message: error?.message })}
        onEnded={onVideoEnd}
      />
    </View>
  );
}
