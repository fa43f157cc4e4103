import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Card, fill } from "./Card.web";
import { optionsOf, useModel } from "./model";
import { frontDialog, letsTouchesPass } from "./overlays";

/** The layers of the app are placed in this one, however large its page makes it. */
export const Frame = ({ children }: { children: ReactNode }) => (
  <div style={{ ...fill, position: "relative", flex: 1 }}>{children}</div>
);

export function ScreensFrame({ children }: { children: ReactNode }) {
  return (
    <Card isFirst isSeen isInFront={frontDialog(useModel()) < 0}>
      {children}
    </Card>
  );
}

export function OverlayFrame({ screenKey, children }: { screenKey: string; children: ReactNode }) {
  const model = useModel();
  const background = optionsOf(model, screenKey).layout?.componentBackgroundColor;
  if (letsTouchesPass(model, screenKey)) {
    return (
      <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
        {children}
      </View>
    );
  }
  const isInFront = model.overlays.indexOf(screenKey) >= frontDialog(model);
  return (
    <Card isFirst={false} isSeen isInFront={isInFront} background={background}>
      {children}
    </Card>
  );
}
