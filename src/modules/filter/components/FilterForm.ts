import { createContext, useContext, useSyncExternalStore } from "react";
import type { FormStore } from "@/library/UI/Form";
import type { FilterStack } from "../routes";
import type { FilterFormValues } from "../types";

interface FilterForm {
  /** What was changed: the other fields show the current search. */
  form: FormStore<FilterFormValues>;
  search: FilterFormValues;
  stack: FilterStack;
  /** Asks how many offers the form finds now. */
  count(): void;
  /** The form must not scroll while a slider is dragged. */
  setScrolling(canScroll: boolean): void;
}

/** What fields need that do more than hold one value. */
export const FilterFormContext = createContext<FilterForm | undefined>(undefined);

export function useFilterForm(): FilterForm {
  const form = useContext(FilterFormContext);
  if (!form) throw new Error("A field of the filter stands outside of its form");
  return form;
}

/** What a field shows. */
export function useFilterValue<Name extends keyof FilterFormValues>(name: Name): FilterFormValues[Name] {
  const { form, search } = useFilterForm();
  const read = () => {
    const { values: changes } = form.get();
    return name in changes ? changes[name] : search[name];
  };
  return useSyncExternalStore(form.subscribe, read, read);
}
