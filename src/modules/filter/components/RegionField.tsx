import { al } from "@/library/al";
import { REGIONS_CONSTANTS } from "@/library/constants/cars";
import { I } from "@/library/I";
import { useActions } from "@/store/useActions";
import { useFilterForm } from "./FilterForm";
import { ListPickerItem } from "./ListPickerItem";
import { radiusFor } from "./radius";
import type { FieldProps } from "./types";

/** The cities to search in. */
export function RegionField({ value, onChange }: FieldProps<"region">) {
  const { form, stack } = useFilterForm();
  const { filter } = useActions();
  const titles = Object.values(value?.regionList ?? {}).flatMap(({ title }) => title ?? []);
  return (
    <ListPickerItem
      title="Город"
      options={titles.length > 0 ? titles : [I.text(REGIONS_CONSTANTS)]}
      accessibilityLabel={al("filter", "mainScreen", "region")}
      onPress={() => {
        void filter.onListenAnalyticsTapRegion();
        // The places that failed to load before are asked for again.
        void filter.onInit();
        stack.push("Geo", {
          currentValue: value,
          radiusId: form.get().values.radius,
          onChange(region, radiusId) {
            form.change("radius", radiusFor(region, radiusId));
            onChange(region);
          },
        });
      }}
    />
  );
}
