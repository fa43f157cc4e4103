import { useContext, useEffect, useEffectEvent, useRef } from "react";
import { useFromModel } from "./model";
import { frontScreen, stacksOf } from "./tree";
import { ScreenKey } from "./useBackKey";

/** For what a screen shows above all screens: called when another one opens over its own, or another tab does. */
export function useCovered(onCovered: () => void): void {
  const key = useContext(ScreenKey);
  const isCovered = useFromModel(
    ({ tree }) =>
      tree !== null &&
      frontScreen(tree) !== key &&
      stacksOf(tree).some(({ routes }) => routes.some(({ screen }) => screen === key)),
  );
  const wasCovered = useRef(isCovered);
  const cover = useEffectEvent(onCovered);
  useEffect(() => {
    if (isCovered && !wasCovered.current) cover();
    wasCovered.current = isCovered;
  }, [isCovered]);
}
