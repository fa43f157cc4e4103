import { createContext, useContext, useEffect, useEffectEvent } from "react";
import { back } from "../back";
import { isInFront } from "./order";

/** The key of the screen around a component. */
export const ScreenKey = createContext<string | undefined>(undefined);

/**
 * Answers the back key for a part of a screen, as long as `isOn` and the screen is in front: a hidden screen must not
 * react. Return false to leave the key to others.
 */
export function useBackKey(onPress: () => boolean, isOn = true): void {
  const screen = useContext(ScreenKey);
  const press = useEffectEvent(() => (screen === undefined || isInFront(screen)) && onPress());
  useEffect(() => (isOn ? back.listen(() => press()) : undefined), [isOn]);
}
