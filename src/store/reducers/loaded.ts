import type { PlainAction, Reducer } from "../types";

const END = /_SUCCESS|_FAILD|_FAILED/;

/** Which of the requests are under way, by the type of the action that starts them. */
export function loaded(requests: readonly string[]): Reducer<Record<string, boolean>> {
  const known = new Set(requests);
  return (state = {}, { type }: PlainAction) => {
    const family = type.replace("_SUCCESS", "").replace("_FAILD", "").replace("_FAILED", "");
    return known.has(family) ? { ...state, [family]: !END.test(type) } : state;
  };
}
