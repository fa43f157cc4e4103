import { type ReactNode, useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { Card, fill } from "./Card.web";
import { frontDialog, letsTouchesPass, optionsOf, useFromModel, useModel } from "./model";
import type { StatusBarOptions } from "./types";

/** The screens and overlays are positioned relative to this element, whatever size index.html gives it. */
export const AppContainer = ({ children }: { children: ReactNode }) => (
  <div style={{ ...fill, position: "relative", flex: 1 }}>{children}</div>
);

export function ScreensContainer({ children }: { children: ReactNode }) {
  const isInFront = useFromModel((model) => frontDialog(model) < 0);
  return (
    <Card isFirst isSeen isInFront={isInFront}>
      {children}
    </Card>
  );
}

export function OverlayContainer({ screenKey, children }: { screenKey: string; children: ReactNode }) {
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

const DARK = "#000000";
const LIGHT = "#ffffff";

/** A browser has no setting for the text colour of its own bar: it shows light text on a dark theme colour. */
export function SystemBars({ statusBar: { style } }: { statusBar: StatusBarOptions }) {
  useEffect(() => {
    document.querySelector("meta[name=theme-color]")?.setAttribute("content", style === "light" ? DARK : LIGHT);
  }, [style]);
  return null;
}
