import { useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState } from "react";
import { View } from "react-native";
import { OBJECT_FIT } from "./objectFit";
import type { VideoProps } from "./VideoPlayer";

/** A plain <video>. */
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
  const [hasLoaded, setLoaded] = useState(false);
  useImperativeHandle(reference, () => ({
    seek(seconds) {
      if (video.current) video.current.currentTime = seconds;
    },
    measureInWindow: (callback) => box.current?.measureInWindow(callback),
  }));
  const onReady = ({ duration }: HTMLVideoElement) => {
    setLoaded(true);
    onLoad?.({ duration });
  };
  const onBroken = ({ error }: HTMLVideoElement) => onVideoError?.({ message: error?.message });
  // The video begins to load while the screen is still being drawn, and what it tells by then reaches nobody.
  const catchUp = useEffectEvent((element: HTMLVideoElement) => {
    if (element.error) onBroken(element);
    else if (element.readyState >= element.HAVE_METADATA) onReady(element);
  });
  useLayoutEffect(() => {
    if (video.current) catchUp(video.current);
  }, []);
  useEffect(() => {
    if (video.current) video.current.volume = volume;
  }, [volume]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new source has to be started again
  useEffect(() => {
    if (paused) video.current?.pause();
    // Browsers block sound before the first press; the video can still be started by its controls.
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
        // Before that they hold a second sign of waiting beside the app's own.
        controls={controls && hasLoaded}
        disableRemotePlayback={!allowsExternalPlayback}
        style={{ position: "absolute", inset: 0, width: "100%", height: "100%", objectFit: OBJECT_FIT[resizeMode] }}
        onLoadStart={onLoadStart}
        onLoadedMetadata={({ currentTarget }) => onReady(currentTarget)}
        onTimeUpdate={({ currentTarget: { currentTime } }) => onProgress?.({ currentTime })}
        onError={({ currentTarget }) => onBroken(currentTarget)}
        onEnded={onVideoEnd}
      />
    </View>
  );
}
