import { type ReactNode, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { useStyles } from "@/library/theme";
import { View } from "../View";
import { ActionBtn, Center } from "./parts";
import { headerStyles } from "./styles";
import type { HeaderItem } from "./types";

export interface HeaderProps {
  leftItem?: HeaderItem;
  centerItem?: HeaderItem;
  rightItem?: HeaderItem;
  /** Keeps clear of the status bar. */
  statusBar?: boolean;
  noBorder?: boolean;
  /** Fades the bar in and out; it keeps its place. */
  isShow?: boolean;
  /** Of fading in, in milliseconds. */
  durationLate?: number;
  style?: StyleProp<ViewStyle>;
  /** Of the bar itself. */
  styleLate?: StyleProp<ViewStyle>;
  /** For automated tests. */
  accessibilityLabel?: string;
  /** Draws what stands below the bar and doesn't fade with it. */
  footerComponent?(): ReactNode;
}

/** The bar at the top of a screen. */
export function Header({
  leftItem,
  centerItem,
  rightItem,
  statusBar = true,
  noBorder = false,
  isShow = true,
  durationLate = 300,
  style,
  styleLate,
  accessibilityLabel,
  footerComponent,
}: HeaderProps) {
  const styles = useStyles(headerStyles);
  const [leftWidth, setLeftWidth] = useState(0);
  const [rightWidth, setRightWidth] = useState(0);
  const textWidth = Math.max(leftItem?.text ? leftWidth : 0, rightItem?.text ? rightWidth : 0);
  return (
    <>
      <View
        statusBar={statusBar}
        statusBarIos={statusBar}
        accessibilityLabel={accessibilityLabel}
        style={[styles.box, style]}
      >
        <View
          late
          isShow={isShow}
          duration={durationLate}
          accessibilityLabel="header_view"
          style={[styles.bar, noBorder && styles.noBorder, styleLate]}
        >
          <Center item={centerItem} hasButtons={Boolean(leftItem || rightItem)} textWidth={textWidth} />
          <ActionBtn item={leftItem} accessibilityLabel="header_btn_left" onTextWidth={setLeftWidth} />
          {!centerItem && <View style={styles.space} />}
          <ActionBtn item={rightItem} accessibilityLabel="header_btn_right" onTextWidth={setRightWidth} />
        </View>
      </View>
      {footerComponent?.()}
    </>
  );
}
