import { Picker, type PickerProps } from "@/library/UI/Picker";
import { FilterOptionBlock } from "./FilterOptionBlock";

interface ListPickerItemProps extends Omit<PickerProps, "title"> {
  title: string;
}

/** A field that shows what was chosen on one line, and opens the list to choose from. */
export const ListPickerItem = ({ title, ...picker }: ListPickerItemProps) => (
  <FilterOptionBlock title={title}>
    <Picker aria-label={`${title}: ${picker.options?.join(", ") || picker.emptyListPlaceholder}`} {...picker} />
  </FilterOptionBlock>
);
