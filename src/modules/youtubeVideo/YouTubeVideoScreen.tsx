import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { View } from "react-native";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Header } from "@/library/UI/Header";
import { View as KitView } from "@/library/UI/View";
import { EmbeddedPlayer } from "@/platform/EmbeddedPlayer";
import type { VideoState } from "@/platform/embeddedVideo";
import type { ScreenInstance } from "@/platform/navigator/types";
import { type BoundGroup, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { youtubeVideoActions } from "./actions";
import type { EmbeddedVideo } from "./types";

interface PlayerProps extends EmbeddedVideo, BoundGroup<typeof youtubeVideoActions> {
  isAppFocused?: boolean;
  ref?: Ref<Partial<ScreenInstance>>;
}

/** Plays at once. What has made it pause, the user ends: it never goes on by itself. */
function YouTubeVideo({ videoId, title, onVideoEnd, onClose, isAppFocused, ref }: PlayerProps) {
  const styles = useStyles(createStyles);
  // An object, for each change to count: of a flag, a pause and a start in one render would leave no trace.
  const [wanted, setWanted] = useState({ play: true });
  const setPlay = (play: boolean) => setWanted({ play });
  const last = useRef<VideoState>(undefined);
  // Also a player that begins late, when the user has left the app already.
  useEffect(() => {
    if (wanted.play && isAppFocused === false) setWanted({ play: false });
  }, [wanted, isAppFocused]);
  useImperativeHandle(ref, () => ({ componentDidDisappear: () => setPlay(false) }));
  return (
    <View style={styles.screen}>
      <Header
        noBorder
        style={styles.veil}
        leftItem={{ icon: images.IC_CLOSE, iconColor: "WHITE", onAction: () => void onClose() }}
        centerItem={{ text: title || "Видео", textStyle: styles.title }}
      />
      <KitView safeArea style={styles.video}>
        <View style={styles.waiting}>
          <ActivityIndicator size="large" color="white" />
        </View>
        <EmbeddedPlayer
          videoId={videoId}
          play={wanted.play}
          style={styles.video}
          onChangeState={(state) => {
            if (state === last.current) return;
            last.current = state;
            setPlay(state === "playing");
            if (state === "ended") onVideoEnd?.();
          }}
        />
      </KitView>
    </View>
  );
}

const createStyles = (({ color, macro }) => ({
  screen: { flex: 1, backgroundColor: "black" },
  veil: { backgroundColor: "rgba(0,0,0,0.2)" },
  title: { color: color.WHITE },
  video: { flex: 1, backgroundColor: "transparent" },
  waiting: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
})) satisfies StyleFactory;

export const YouTubeVideoScreen = bind(
  ({ app }: RootState) => ({ isAppFocused: app.isAppFocused }),
  youtubeVideoActions,
  "youtubeVideo",
)(BindComponent(YouTubeVideo));

declare module "@/feature/screens" {
  interface Screens {
    youtubeVideo: typeof YouTubeVideoScreen;
  }
}
