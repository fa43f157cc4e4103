import { View, type ViewProps } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";

interface FloatingElementProps extends Omit<ViewProps, "style"> {
  position: "topLeft" | "topRight" | "bottomLeft" | "bottomRight";
  /** Distance from the corner. */
  margin?: number;
}

/** Puts its content into a corner of its parent. */
export function FloatingElement({ position, margin, children, ...rest }: FloatingElementProps) {
  const styles = useStyles(createStyles);
  if (!children) return null;
  return (
    <View {...rest} style={[styles.box, styles[position], { margin }]}>
      {children}
    </View>
  );
}

const createStyles = (() => ({
  box: { position: "absolute" },
  topLeft: { top: 0, left: 0 },
  topRight: { top: 0, right: 0 },
  bottomLeft: { bottom: 0, left: 0 },
  bottomRight: { bottom: 0, right: 0 },
})) satisfies StyleFactory;
