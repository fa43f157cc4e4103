import { useContext, useEffect, useEffectEvent, useRef } from "react";
import { letsTouchesPass, type Model, useFromModel } from "./model";
import { frontScreen, stacksOf } from "./tree";
import { ScreenKey } from "./useBackKey";

/** Whether something lies over this screen. A short notice doesn't count: it may come at any time. */
function isBelow(model: Model, key: string | undefined): boolean {
  const { tree, overlays } = model;
  const dialogs = overlays.filter((overlay) => !letsTouchesPass(model, overlay));
  if (key && overlays.includes(key)) return dialogs.at(-1) !== key;
  const isOpen = tree && stacksOf(tree).some(({ routes }) => routes.some(({ screen }) => screen === key));
  return isOpen ? dialogs.length > 0 || frontScreen(tree) !== key : false;
}

export function useIsCovered(): boolean {
  const key = useContext(ScreenKey);
  return useFromModel((model) => isBelow(model, key));
}

/** For what a screen shows above all screens: called when another one opens over its own, or another tab does. */
export function useCovered(onCovered: () => void): void {
  const isCovered = useIsCovered();
  const wasCovered = useRef(isCovered);
  const cover = useEffectEvent(onCovered);
  useEffect(() => {
    if (isCovered && !wasCovered.current) cover();
    wasCovered.current = isCovered;
  }, [isCovered]);
}
