import { useEffect, useRef, useState } from "react";
import { useWindowDimensions, View } from "react-native";
import { log } from "@/library/log";
import { BindComponent, Section } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Header } from "@/library/UI/Header";
import { VideoView } from "@/library/UI/VideoView";
import { View as KitView } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { useBackKey } from "@/platform/navigator/useBackKey";
import type { VideoHandle } from "@/platform/VideoPlayer";
import { Platform } from "@/services/Platform";
import { type BoundGroup, bind } from "@/store/bind";
import { videoviewerActions } from "./actions";
import type { ViewedVideo } from "./types";

type ViewerProps = ViewedVideo & BoundGroup<typeof videoviewerActions>;

const GROW_MS = 200;
const GROW = { of: ["transform", "opacity"], duration: GROW_MS } as const;

/** A video that grows out of its preview, and shrinks back into it. */
function Viewer({ source, width = 0, height = 0, pageX = 0, pageY = 0, onShare, onClose }: ViewerProps) {
  const styles = useStyles(createStyles);
  const full = useWindowDimensions();
  const [isLarge, setLarge] = useState(false);
  const [isLoaded, setLoaded] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  /** Android's player doesn't outlive the sheet of the system: each one begins where the last was. */
  const [playerNumber, setPlayerNumber] = useState(0);
  const time = useRef(0);
  const player = useRef<VideoHandle>(null);

  // The first drawing is as large as the preview.
  useEffect(() => {
    const frame = requestAnimationFrame(() => setLarge(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  const close = () => {
    if (!isLarge) return;
    setLarge(false);
    setTimeout(() => void onClose(), GROW_MS);
  };
  useBackKey(() => {
    close();
    return true;
  });

  const renew = () => {
    setLoaded(false);
    setFailed(false);
    setPlayerNumber((number) => number + 1);
  };
  const share = async () => {
    try {
      await onShare?.();
    } catch (error) {
      log("videoviewer.onShare err", error);
    }
    if (!Platform.PlatformType.isAndroid) return;
    renew();
  };
  const small = [
    { translateX: pageX },
    { translateY: pageY },
    { scaleX: width / full.width },
    { scaleY: height / full.height },
  ];
  const grown = [{ translateX: 0 }, { translateY: 0 }, { scaleX: 1 }, { scaleY: 1 }];
  return (
    <MotionView
      transition={GROW}
      style={[styles.screen, { opacity: isLarge ? 1 : 0, transform: isLarge ? grown : small }]}
    >
      <Header
        noBorder
        style={styles.veil}
        leftItem={{ icon: images.IC_ARROW_LEFT, iconColor: "WHITE", onAction: close }}
        rightItem={{
          icon: images.IC_SHARE,
          iconColor: "WHITE",
          iconStyle: styles.share,
          "aria-label": "Поделиться",
          onAction: () => void share(),
        }}
      />
      <KitView safeArea style={styles.video}>
        <VideoView
          key={playerNumber}
          reference={player}
          source={source}
          paused={!isLarge}
          controls={isLarge && (isLoaded || Platform.PlatformType.isAndroid)}
          allowsExternalPlayback={false}
          resizeMode="contain"
          style={styles.video}
          onProgress={({ currentTime }) => {
            // Android's player also tells that a video which is still to load stands at its start.
            if (isLoaded) time.current = currentTime;
          }}
          onLoad={() => {
            setLoaded(true);
            player.current?.seek(time.current);
          }}
          onVideoError={(error) => {
            log("videoviewer", "not played", error);
            setFailed(true);
          }}
        />
        {hasFailed ? (
          <View style={styles.failure}>
            <Section isOnBlack hasFailed onRetry={renew} />
          </View>
        ) : null}
        {isLoaded || hasFailed ? null : (
          <View style={styles.waiting}>
            <ActivityIndicator size="large" color="white" />
          </View>
        )}
      </KitView>
    </MotionView>
  );
}

const createStyles = (({ macro }) => ({
  screen: { flex: 1, transformOrigin: "0 0", backgroundColor: "black" },
  veil: { backgroundColor: "rgba(0,0,0,0.2)" },
  share: { width: 22, height: 22 },
  video: { flex: 1 },
  failure: { ...macro.absoluteFillObject, justifyContent: "center", backgroundColor: "black" },
  waiting: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
})) satisfies StyleFactory;

export const VideoviewerScreen = bind(
  () => ({}),
  videoviewerActions,
  "videoviewer",
)(BindComponent(Viewer, { isBack: false }));

declare module "@/feature/screens" {
  interface Screens {
    videoviewer: typeof VideoviewerScreen;
  }
}
