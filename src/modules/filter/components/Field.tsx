import type { ComponentType } from "react";
import { Picker } from "../pickers";
import type { FieldOf, FilterFieldConfig } from "../selectors/fields";
import type { FilterFormValues } from "../types";
import { BetweenValue } from "./BetweenValue";
import { BrandField } from "./BrandField";
import { RadiusField, ScrolledRadio } from "./chips";
import { useFilterForm, useFilterValue } from "./FilterForm";
import { RangeSliderField } from "./RangeSliderField";
import { RegionField } from "./RegionField";
import { SwitchField } from "./SwitchField";
import { SwitchWithInput } from "./SwitchWithInput";

interface Named {
  name: keyof FilterFormValues;
}

interface ControlProps<Config extends Named> {
  field: Config;
  value?: FilterFormValues[Config["name"]];
  onChange(value: FilterFormValues[Config["name"]]): void;
}

/** Joins a control to the form. */
const joined = <Config extends Named>(Control: ComponentType<ControlProps<Config>>) =>
  function JoinedField({ field }: { field: Config }) {
    const { form, count } = useFilterForm();
    const value = useFilterValue<Config["name"]>(field.name);
    const change = (next: FilterFormValues[Config["name"]]) => {
      form.change(field.name, next);
      count();
    };
    return <Control field={field} value={value} onChange={change} />;
  };

type Kind = FilterFieldConfig["type"];

const controls: { readonly [Type in Kind]: ComponentType<{ field: FieldOf<Type> }> } = {
  region: joined(RegionField),
  "scrolled-radio-old": joined(RadiusField),
  "scrolled-radio": joined(ScrolledRadio),
  brand: joined(BrandField),
  betweenValue: joined(BetweenValue),
  switchWithInput: joined(SwitchWithInput),
  picker: joined(Picker),
  rangeSlider: joined(RangeSliderField),
  switch: joined(SwitchField),
};

/** A field of the form, drawn by the control of its kind. */
export function Field<Type extends Kind>({ field }: { field: FieldOf<Type> }) {
  const Control: ComponentType<{ field: FieldOf<Type> }> = controls[field.type];
  return <Control field={field} />;
}
