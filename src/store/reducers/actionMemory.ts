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

const LOGIN: ActionType = "Kavoid/KAVOID_STEP_TWO_SUCCESS";

/**
 * What has become of requests since the user is here, by the type that ends them, without its end: true after an answer,
 * false when there were only failures. So a list can tell "nothing" from "not known".
 */
export function answers(state: Record<string, boolean> = {}, { type }: PlainAction): Record<string, boolean> {
  if (type === LOGIN) return {};
  const [, request, end] = /^(.+)_(SUCCESS|FAILD|FAILED)$/.exec(type) ?? [];
  if (!request || state[request]) return state;
  const isAnswered = end === "SUCCESS";
  return state[request] === isAnswered ? state : { ...state, [request]: isAnswered };
}

/** Which of the requests are under way, by the type of the action that starts them. */
export function loaded(requests: readonly string[]): Reducer<Record<string, boolean>> {
  const known = new Set(requests);
  return (state = {}, { type, isOverdue }: PlainAction) => {
    const family = type.replace("_SUCCESS", "").replace("_FAILD", "").replace("_FAILED", "");
    return known.has(family) && !isOverdue ? { ...state, [family]: !END.test(type) } : state;
  };
}
