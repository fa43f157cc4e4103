import type { ComponentProps, ReactNode } from "react";
import { Animated, type StyleProp, type ViewStyle } from "react-native";
import { al } from "@/library/al";
import { useStyles } from "@/library/theme";
import { Button } from "../Button";
import { View } from "../View";
import { actionStyles } from "./styles";

export type AnimatedStyle = ComponentProps<typeof Animated.View>["style"];

export interface ActionButtonProps {
  icon?: ReactNode;
  onAction?(): void;
  /** Of the circle behind the icon. */
  iconBackgroundStyle?: AnimatedStyle;
  buttonStyle?: StyleProp<ViewStyle>;
  /** For automated tests. A name for people goes into `aria-label`. */
  accessibilityLabel?: string;
  "aria-label"?: string;
}

export function ActionButton({
  icon,
  onAction,
  iconBackgroundStyle,
  buttonStyle,
  accessibilityLabel = "floatedHeader",
  "aria-label": name,
}: ActionButtonProps) {
  const styles = useStyles(actionStyles);
  return (
    <View late isShow accessibilityLabel={accessibilityLabel} style={styles.box}>
      <Animated.View style={[styles.circle, iconBackgroundStyle]} />
      <Button
        aria-label={name}
        accessibilityLabel={al(accessibilityLabel, "button")}
        activeOpacity={0.5}
        style={[styles.button, buttonStyle]}
        onAction={onAction}
      >
        {icon}
      </Button>
    </View>
  );
}
