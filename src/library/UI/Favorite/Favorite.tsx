import type { ImageStyle, StyleProp } from "react-native";
import { I } from "@/library/I";
import { FavoriteIconTransition } from "../FavoriteIconTransition";
import { useTimer } from "../useTimer";
import { CircleButton, type CircleButtonProps } from "./CircleButton";

export interface FavoriteProps extends CircleButtonProps {
  isFavorites?: boolean;
  imageStyle?: StyleProp<ImageStyle>;
}

const DELAY_MS = 10;

/** The heart on a car's photo. It changes when the owner says so, not with the press. */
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
