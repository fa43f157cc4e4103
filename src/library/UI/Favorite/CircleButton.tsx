import { type ReactNode, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { Button } from "../Button";
import { SPRING_MS, springOf } from "../Button/spring";

export interface CircleButtonProps {
  onAction?(): void;
  /** Of the circle. */
  viewStyle?: StyleProp<ViewStyle>;
  /** Of the area that takes the finger. */
  btnStyle?: StyleProp<ViewStyle>;
}

interface OwnProps extends CircleButtonProps {
  "aria-label": string;
  onPressIn?(): void;
  children: ReactNode;
}

const DOWN = { of: ["transform"], duration: 80 } as const;
const UP = { of: ["transform"], duration: SPRING_MS, curve: springOf(200) } as const;

/** A white circle with an icon, for photos. It gives way to the finger and springs back. */
export function CircleButton({ viewStyle, btnStyle, onPressIn, children, ...rest }: OwnProps) {
  const styles = useStyles(circleStyles);
  const [isPressed, setPressed] = useState(false);
  return (
    <Button
      {...rest}
      activeOpacity={1}
      style={[styles.area, btnStyle]}
      onPressIn={() => {
        onPressIn?.();
        setPressed(true);
      }}
      onPressOut={() => setPressed(false)}
    >
      <MotionView
        style={[styles.circle, { transform: [{ scale: isPressed ? 0.9 : 1 }] }, viewStyle]}
        transition={isPressed ? DOWN : UP}
      >
        {children}
      </MotionView>
    </Button>
  );
}

const circleStyles = (({ color, simple: { indent } }) => ({
  area: { padding: indent.s },
  circle: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.WHITE,
  },
})) satisfies StyleFactory;
