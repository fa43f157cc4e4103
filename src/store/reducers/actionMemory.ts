import { ONBOARDING_CLOSE } from "@/modules/onboarding/types";
import { STORY_LOAD_STORY_FAILED, STORY_LOAD_STORY_SUCCESS } from "@/modules/story/types";
import type { PlainAction } from "../types";

const REMEMBERED = [STORY_LOAD_STORY_SUCCESS, STORY_LOAD_STORY_FAILED, ONBOARDING_CLOSE];

export const lastActionTypeReducer = (_state: string | undefined, action: PlainAction): string => action.type;

/** Which of the remembered types have passed in this run of the app. */
export function actionHistoryReducer(state: Record<string, true> = {}, { type }: PlainAction): Record<string, true> {
  return REMEMBERED.includes(type) && !state[type] ? { ...state, [type]: true } : state;
}
