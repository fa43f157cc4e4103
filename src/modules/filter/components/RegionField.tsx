import { al } from "@/library/al";
import { REGIONS_CONSTANTS } from "@/library/constants/cars";
import { I } from "@/library/I";
import { useActions } from "@/store/useActions";
import { useFilterForm, useFilterValue } from "./FilterForm";
import { ListPickerItem } from "./ListPickerItem";
import { radiusFor } from "./radius";
import type { FieldProps } from "./types";

/** The cities to search in. Until their names are loaded, the form only knows that there are some. */
export function RegionField({ value, onChange }: FieldProps<"region">) {
  const { form, stack } = useFilterForm();
  const radiusId = useFilterValue("radius");
  const { filter } = useActions();
  const titles = Object.values(value?.regionList ?? {}).flatMap(({ title }) => title ?? []);
  return (
    <ListPickerItem
      title="Город"
      options={!value?.regionList ? [] : titles.length > 0 ? titles : [I.text(REGIONS_CONSTANTS)]}
      emptyListPlaceholder={I.text("Загрузка")}
      accessibilityLabel={al("filter", "mainScreen", "region")}
      onPress={() => {
        void filter.onListenAnalyticsTapRegion();
        // The places that failed to load before are asked for again.
        void filter.onInit();
        stack.push("Geo", {
          currentValue: value,
          radiusId,
          onChange(region, radius) {
            form.change("radius", radiusFor(region, radius));
            onChange(region);
          },
        });
      }}
    />
  );
}
