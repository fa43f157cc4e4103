import { StatusBar } from "expo-status-bar";
import type { ReactNode } from "react";
import { Platform, StyleSheet, View } from "react-native";
import { FullWindowOverlay } from "react-native-screens";
import { pressBack } from "../backPresses";
import { CookieWriter } from "../CookieWriter";
import { useSystemPage } from "../phone/systemPages";
import { frontDialog, letsTouchesPass, optionsOf, useFromModel, useModel } from "./model";
import type { StatusBarOptions } from "./types";

export const AppContainer = ({ children }: { children: ReactNode }) => (
  <View style={styles.fill}>
    {children}
    <CookieWriter />
  </View>
);

export function ScreensContainer({ children }: { children: ReactNode }) {
  const isCovered = useFromModel((model) => frontDialog(model) >= 0);
  return (
    <View
      style={styles.fill}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? "no-hide-descendants" : "auto"}
    >
      {children}
    </View>
  );
}

/** Covers all screens. iOS shows modals above the app's other views, so there an overlay needs a window of its own. */
export function OverlayContainer({ screenKey, children }: { screenKey: string; children: ReactNode }) {
  const model = useModel();
  const backgroundColor = optionsOf(model, screenKey).layout?.componentBackgroundColor;
  const isPassing = letsTouchesPass(model, screenKey);
  const isCovered = useSystemPage() && Platform.OS === "ios";
  const content = (
    <View
      pointerEvents={isPassing ? "box-none" : "auto"}
      style={[StyleSheet.absoluteFill, !isPassing && { backgroundColor }, isCovered && styles.covered]}
      onAccessibilityEscape={isPassing ? undefined : pressBack}
    >
      {children}
    </View>
  );
  if (Platform.OS !== "ios") return content;
  // Else VoiceOver would read nothing but a notice for as long as it lies over the app.
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={!isPassing && !isCovered}>
      {content}
    </FullWindowOverlay>
  );
}

export const SystemBars = ({ statusBar: { style = "dark", visible = true } }: { statusBar: StatusBarOptions }) => (
  <StatusBar style={style} hidden={!visible} animated />
);

const styles = StyleSheet.create({ fill: { flex: 1 }, covered: { display: "none" } });
