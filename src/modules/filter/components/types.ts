import type { FieldOf, FilterFieldConfig } from "../selectors/fields";
import type { FilterFormValues } from "../types";

/** What the control of each kind of field gets. */
export interface FieldProps<Type extends FilterFieldConfig["type"]> {
  field: FieldOf<Type>;
  value?: FilterFormValues[FieldOf<Type>["name"]];
  /** Puts the value into the form, which then counts the offers anew. */
  onChange(value: FilterFormValues[FieldOf<Type>["name"]]): void;
}
