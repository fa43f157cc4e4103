import { useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { type StyleFactory, useStyles } from "@/library/theme";
import type { VideoProps } from "@/platform/VideoPlayer";
import { Platform } from "@/services/Platform";
import { ActivityIndicator } from "./ActivityIndicator";
import { Button } from "./Button";
import { PlayButtonIcon } from "./PlayButtonIcon";
import { Text } from "./Text";
import { useTimer } from "./useTimer";
import { VideoView } from "./VideoView";
import { View } from "./View";

interface VideoPreviewProps extends VideoProps {
  /** Whether it is on the screen. */
  isViewable?: boolean;
  onAction?(): void;
  onLongPress?(): void;
  /** Style of the frame around the video. */
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** By then the viewer that the press opened covers the preview. */
const PAUSE_MS = 500;

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, "0");
const lengthOf = (duration?: number) =>
  duration ? `${twoDigits(duration / 60)}:${twoDigits(duration % 60)}` : "--:--";

/** A muted video that loops while it is visible: only then it has a player. A press opens it in the viewer. */
export function VideoPreview(props: VideoPreviewProps) {
  const { isViewable, onAction, onLongPress, onLoad, contentContainerStyle, ...rest } = props;
  const styles = useStyles(createStyles);
  const [duration, setDuration] = useState<number>();
  const [isLoad, setLoad] = useState(false);
  const [isPaused, setPaused] = useState(false);
  const pause = useTimer();
  if (isLoad && !isViewable) setLoad(false);

  const open = () => {
    onAction?.();
    pause.start(() => setPaused(true), PAUSE_MS);
  };
  const press = onAction
    ? { "aria-label": `${I.text("Видео")} ${lengthOf(duration)}`, onAction: open }
    : { role: "none" as const, focusable: false };
  return (
    <Button
      {...press}
      onLongPress={onLongPress}
      activeOpacity={onAction && isLoad ? 0.9 : 1}
      style={[styles.frame, contentContainerStyle]}
    >
      <View late isShow={isLoad}>
        {isViewable ? (
          <VideoView
            paused={isPaused}
            volume={0}
            repeat
            isEager
            controls={Platform.PlatformType.isIos && isLoad}
            {...rest}
            onLoad={(event) => {
              log("VIDEO _onLoad", event);
              onLoad?.(event);
              setDuration(event.duration);
              setLoad(true);
            }}
          />
        ) : null}
      </View>
      {isLoad && !isPaused ? null : (
        <View style={styles.center}>
          {isLoad ? <PlayButtonIcon /> : <ActivityIndicator size="large" color="white" />}
        </View>
      )}
      <View style={styles.length}>
        <Text style={styles.lengthText}>{lengthOf(duration)}</Text>
      </View>
    </Button>
  );
}

const createStyles = (({ color, simple, macro }) => ({
  frame: { backgroundColor: color.BLACK },
  center: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
  length: {
    position: "absolute",
    top: 0,
    left: 0,
    height: 20,
    margin: simple.margin.mini,
    paddingHorizontal: simple.indent.s,
    borderRadius: 10,
    justifyContent: "center",
    backgroundColor: "rgba(40, 56, 68, 0.45)",
    pointerEvents: "none",
  },
  lengthText: { fontSize: simple.fontSize.xs, color: color.WHITE },
})) satisfies StyleFactory;
