import { sends } from "@/feature";
import { PlaceApp } from "@/library/constants/places";
import { sleep } from "@/library/Utils/timing";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { TUTORIAL_CLOSE } from "./types";

/** The overlay is gone before the next screen opens. */
const CLOSING_MS = 300;

const onStartAd: Action = () => async (dispatch) => {
  dispatch({ type: TUTORIAL_CLOSE });
  await sleep(CLOSING_MS);
  await Deeplink.onLinking(`${Deeplink.links().OPEN_ADSUBMISSION}?from=${PlaceApp.tutorial}`);
};

export const tutorialActions = { onClose: sends(TUTORIAL_CLOSE), onStartAd };

declare module "@/store/methods" {
  interface MethodRegistry {
    tutorial: typeof tutorialActions;
  }
}
