import type { ChoiceMap, RadioItem } from "./types";

const ANY = "0";

/** What is chosen once an item of a group of several was pressed. */
export function choose<T extends RadioItem>(chosen: ChoiceMap<T> | null | undefined, item: T): ChoiceMap<T> {
  const id = String(item.id);
  const { [ANY]: _any, [id]: before, ...others } = { ...chosen };
  if (id === ANY) return { [ANY]: item };
  return before ? others : { ...others, [id]: item };
}
