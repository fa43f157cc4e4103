import type { ActionType } from "../payloads";
import type { PlainAction } from "../types";

const REMEMBERED = new Set<string>([
  "Story/STORY_LOAD_STORY_SUCCESS",
  "Story/STORY_LOAD_STORY_FAILED",
  "Onboarding/ONBOARDING_CLOSE",
] satisfies ActionType[]);

export const lastActionTypeReducer = (_state: string | undefined, action: PlainAction): string => action.type;

/** Which of the remembered types have passed in this run of the app. */
export function actionHistoryReducer(state: Record<string, true> = {}, { type }: PlainAction): Record<string, true> {
  return REMEMBERED.has(type) && !state[type] ? { ...state, [type]: true } : state;
}
