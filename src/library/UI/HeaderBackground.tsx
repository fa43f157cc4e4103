import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { ground } from "./givenColors";

/** As high as the status bar and the top bar together were on mount. */
export function HeaderBackground({ color = "" }: { color?: string }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.frame}>
      <View style={[styles.fill, ground(color)]} />
    </View>
  );
}

const createStyles = (({ color, constants, view }) => {
  const height = (constants?.statusBarHeight ?? 0) + (constants?.topBarHeight ?? 0);
  const place = Platform.PlatformType.isIos ? view.supportStatusBarView : {};
  return {
    frame: { height, zIndex: 9, elevation: 2, ...place },
    fill: { height, backgroundColor: color.BACKGROUND_HEADER_CONTRAST },
  };
}) satisfies StyleFactory;
