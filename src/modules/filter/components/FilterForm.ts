import { createContext, useContext } from "react";
import type { FormStore } from "@/library/UI/Form";
import type { FilterStack } from "../routes";
import type { FilterFormValues } from "../types";

interface FilterForm {
  form: FormStore<FilterFormValues>;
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
