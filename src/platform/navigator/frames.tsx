import type { ReactNode } from "react";
import { Platform, StyleSheet, View } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { FullWindowOverlay } from "react-native-screens";
import { optionsOf, useModel } from "./model";
import { frontDialog, letsTouchesPass } from "./overlays";

export const Frame = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView style={styles.frame}>{children}</GestureHandlerRootView>
);

export function ScreensFrame({ children }: { children: ReactNode }) {
  const isCovered = frontDialog(useModel()) >= 0;
  return (
    <View
      style={styles.frame}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? "no-hide-descendants" : "auto"}
    >
      {children}
    </View>
  );
}

/** Lies over all screens. iOS shows modals above the app's own views, so there it needs a window of its own. */
export function OverlayFrame({ screenKey, children }: { screenKey: string; children: ReactNode }) {
  const model = useModel();
  const backgroundColor = optionsOf(model, screenKey).layout?.componentBackgroundColor;
  const isPassing = letsTouchesPass(model, screenKey);
  const content = (
    <View
      pointerEvents={isPassing ? "box-none" : "auto"}
      style={[StyleSheet.absoluteFill, isPassing ? undefined : { backgroundColor }]}
    >
      {children}
    </View>
  );
  return Platform.OS === "ios" ? <FullWindowOverlay>{content}</FullWindowOverlay> : content;
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
