export interface RadioItem {
  id: string | number;
  text: string;
}

/** The chosen items by their ids. "0" stands for "any", which excludes all others. */
export type ChoiceMap<T extends RadioItem = RadioItem> = Partial<Record<string, T>>;
