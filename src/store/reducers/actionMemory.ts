import type { ActionType } from "../payloads";
import type { PlainAction, Reducer } from "../types";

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

const END = /_SUCCESS|_FAILD|_FAILED/;

/** Which of the requests are under way, by the type of the action that starts them. */
export function loaded(requests: readonly string[]): Reducer<Record<string, boolean>> {
  const known = new Set(requests);
  return (state = {}, { type }: PlainAction) => {
    const family = type.replace("_SUCCESS", "").replace("_FAILD", "").replace("_FAILED", "");
    return known.has(family) ? { ...state, [family]: !END.test(type) } : state;
  };
}
