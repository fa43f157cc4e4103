import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { BottomToolPanel, type BottomToolPanelProps } from "./BottomToolPanel";
import { Button } from "./Button";
import { View } from "./View";

export interface BottomPanelProps extends Pick<BottomToolPanelProps, "safeAreaInfo" | "positionAbsolute"> {
  onClear?(): void;
  onSubmit?(): void;
  /** Shown above the buttons. */
  component?: ReactNode;
  /** Shown under the text of the clear button. */
  clearButtonBadge?: ReactNode;
  /** Style of both buttons. */
  buttonStyle?: StyleProp<ViewStyle>;
}

/** The two buttons of a picker: clear and apply. */
export function BottomPanel({
  onClear,
  onSubmit,
  safeAreaInfo,
  positionAbsolute,
  component,
  clearButtonBadge,
  buttonStyle,
}: BottomPanelProps) {
  const styles = useStyles(createStyles);
  return (
    <BottomToolPanel safeAreaInfo={safeAreaInfo} positionAbsolute={positionAbsolute}>
      {component ? <View style={styles.above}>{component}</View> : null}
      <View style={styles.row}>
        <Button
          simple
          text="Очистить"
          accessibilityLabel="bottomPanel_btn_clear"
          badge={clearButtonBadge}
          style={[styles.clear, buttonStyle]}
          textStyle={styles.clearText}
          onAction={onClear}
        />
        <Button
          main
          text="Выбрать"
          accessibilityLabel="bottomPanel_btn_submit"
          containerStyle={styles.half}
          style={buttonStyle}
          textStyle={styles.submitText}
          onAction={onSubmit}
        />
      </View>
    </BottomToolPanel>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  above: { marginBottom: indent.l },
  row: { flexDirection: "row", paddingHorizontal: indent.l },
  half: { flex: 1 },
  clear: { flex: 1, flexDirection: "column", alignItems: "center", justifyContent: "center" },
  clearText: { fontSize: fontSize.normal, fontWeight: fontWeight.semibold, color: color.TEXT },
  submitText: { fontSize: fontSize.normal },
})) satisfies StyleFactory;
