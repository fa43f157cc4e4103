import { type ReactNode, useState } from "react";
import type { ImageStyle, StyleProp, ViewStyle } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { Button } from "./Button";
import { FavoriteIconTransition } from "./FavoriteIconTransition";
import { SPRING_MS, springOf } from "./spring";
import { useTimer } from "./useTimer";

interface FavoriteProps extends CircleButtonProps {
  isFavorites?: boolean;
  imageStyle?: StyleProp<ImageStyle>;
}

const DELAY_MS = 10;

/** The heart on a car's photo. It changes with `isFavorites`, not with the press. */
export function Favorite({ isFavorites = false, imageStyle, onAction, ...rest }: FavoriteProps) {
  const action = useTimer();
  return (
    <CircleButton
      {...rest}
      aria-label={I.text(isFavorites ? "Убрать из избранного" : "Добавить в избранное")}
      onPressIn={action.stop}
      onAction={() => action.start(() => onAction?.(), DELAY_MS)}
    >
      <FavoriteIconTransition iconSize={24} isFavorite={isFavorites} iconStyle={imageStyle} />
    </CircleButton>
  );
}

export interface CircleButtonProps {
  onAction?(): void;
  /** Style of the circle. */
  viewStyle?: StyleProp<ViewStyle>;
  /** Style of the touch area. */
  btnStyle?: StyleProp<ViewStyle>;
}

interface OwnProps extends CircleButtonProps {
  "aria-label": string;
  onPressIn?(): void;
  children: ReactNode;
}

const DOWN = { of: ["transform"], duration: 80 } as const;
const UP = { of: ["transform"], duration: SPRING_MS, curve: springOf(200) } as const;

/** A white circle with an icon, for photos. It shrinks while pressed and springs back. */
export function CircleButton({ viewStyle, btnStyle, onPressIn, children, ...rest }: OwnProps) {
  const styles = useStyles(createStyles);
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

const createStyles = (({ color, simple: { indent } }) => ({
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
