import { useContext, useEffect, useEffectEvent } from "react";
import { bind } from "./events";
import { ScreenKey } from "./useBackKey";

/** For a part of a screen: called when it first stands there, and each time the screen comes to the front again. */
export function useAppear(onAppear: () => void): void {
  const screenKey = useContext(ScreenKey);
  const appear = useEffectEvent(onAppear);
  useEffect(() => {
    if (screenKey !== undefined) return bind({ props: { screenKey }, componentDidAppear: () => appear() });
    appear();
  }, [screenKey]);
}
