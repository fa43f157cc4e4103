import { useEventListener } from "expo";
import { useVideoPlayer, VideoView } from "expo-video";
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { AppState, Platform, StyleSheet, View, type ViewProps } from "react-native";
import { OBJECT_FIT, type ResizeMode } from "./objectFit";

export interface VideoHandle extends Pick<View, "measureInWindow"> {
  seek(seconds: number): void;
}

/** Plays sound even if the phone's silent switch is on. */
export interface VideoProps extends Omit<ViewProps, "children"> {
  source: { uri?: string };
  reference?: Ref<VideoHandle>;
  paused?: boolean;
  /** From 0 to 1. */
  volume?: number;
  repeat?: boolean;
  resizeMode?: Extract<ResizeMode, "contain" | "cover" | "stretch">;
  /** Shows the platform's own buttons. */
  controls?: boolean;
  /** Starts before enough is buffered to play without stalling. */
  isEager?: boolean;
  /** Whether the user may play the video on a television. */
  allowsExternalPlayback?: boolean;
  onLoadStart?(): void;
  /** Times are in seconds. */
  onLoad?(event: { duration: number }): void;
  onProgress?(event: { currentTime: number }): void;
  onVideoError?(event: { message?: string }): void;
  onVideoEnd?(): void;
}

const PROGRESS_SECONDS = 0.25;

/** What Android holds in memory of a video: left to itself, up to 144 MB of each. The rest waits in the cache. */
const BUFFER_BYTES = { eager: 2 ** 22, patient: 2 ** 25 };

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
  const { uri } = source;
  /** The video that an iPhone couldn't load by way of its cache. */
  const [uncached, setUncached] = useState<string>();
  const useCaching = /^https?:/.test(uri ?? "") && uri !== uncached;
  const player = useVideoPlayer({ uri, useCaching }, (created) => {
    created.timeUpdateEventInterval = PROGRESS_SECONDS;
    const maxBufferBytes = isEager ? BUFFER_BYTES.eager : BUFFER_BYTES.patient;
    created.bufferOptions = { waitsToMinimizeStalling: !isEager, maxBufferBytes };
    // On iOS even a silent video would end the user's music.
    created.audioMixingMode = "auto";
  });
  useImperativeHandle(reference, () => ({
    seek(seconds) {
      player.currentTime = seconds;
    },
    measureInWindow: (callback) => box.current?.measureInWindow(callback),
  }));
  useEffect(() => {
    const isSilent = volume === 0;
    // A silent preview that repeats in sight would keep the phone awake for good.
    const keepScreenOnWhilePlaying = !isSilent;
    Object.assign(player, { volume, muted: isSilent, loop: repeat, allowsExternalPlayback, keepScreenOnWhilePlaying });
  }, [player, volume, repeat, allowsExternalPlayback]);
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);
  // The systems pause it when the user leaves the app. Only where he has buttons, going on is up to him.
  useEffect(() => {
    if (paused || controls) return;
    const subscription = AppState.addEventListener("change", (state) => {
      if (state === "active") player.play();
    });
    return () => subscription.remove();
  }, [player, paused, controls]);
  useEventListener(player, "statusChange", ({ status, error }) => {
    if (status === "loading") onLoadStart?.();
    // For the cache, iOS takes nothing but what the server calls a video, and gives up after five seconds without an answer.
    if (status === "error" && useCaching && Platform.OS === "ios") setUncached(uri);
    else if (status === "error") onVideoError?.({ message: error?.message });
    // One that doesn't wait stops on iOS where nothing more is buffered, and stays so.
    if (status === "readyToPlay" && isEager && !paused) player.play();
  });
  useEventListener(player, "sourceLoad", ({ duration }) => onLoad?.({ duration }));
  useEventListener(player, "timeUpdate", ({ currentTime }) => onProgress?.({ currentTime }));
  useEventListener(player, "playToEnd", () => onVideoEnd?.());
  return (
    // Android's player would tell of each touch a second time, with its place in the video for that on the screen.
    <View pointerEvents={controls ? "auto" : "none"} {...rest} ref={box}>
      <VideoView
        player={player}
        // Android's usual surface is a window of its own, which follows neither a transform nor an opacity around it.
        surfaceType="textureView"
        nativeControls={controls}
        contentFit={OBJECT_FIT[resizeMode]}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}
