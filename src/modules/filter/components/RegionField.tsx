import { al } from "@/library/al";
import { REGIONS_CONSTANTS } from "@/library/constants/cars";
import { I } from "@/library/I";
import { useFormValue } from "@/library/UI/Form";
import { readIds } from "@/library/Utils/catalogue";
import { useActions } from "@/store/useActions";
import { PLACE_KEYS } from "../selectors/form";
import { useFilterForm } from "./FilterForm";
import { ListPickerItem } from "./ListPickerItem";
import { radiusFor } from "./radius";
import type { FieldProps } from "./types";

/** The cities to search in. Until their names are loaded, the form only knows that there are some. */
export function RegionField({ value, onChange }: FieldProps<"region">) {
  const { form, stack } = useFilterForm();
  const regions = useFormValue(form, "region_id");
  const cities = useFormValue(form, "city_id");
  const isUnnamed = readIds([regions, cities].flat()).length > 0;
  const { filter } = useActions();
  const titles = Object.values(value?.regionList ?? {}).flatMap(({ title }) => title ?? []);
  return (
    <ListPickerItem
      title="Город"
      options={isUnnamed ? [] : titles.length > 0 ? titles : [I.text(REGIONS_CONSTANTS)]}
      emptyListPlaceholder={I.text("Загрузка")}
      accessibilityLabel={al("filter", "mainScreen", "region")}
      onPress={() => {
        void filter.onListenAnalyticsTapRegion();
        // The places that failed to load before are asked for again.
        void filter.onInit();
        stack.push("Geo", {
          currentValue: value,
          radiusId: form.get().values.radius,
          onChange(region, radiusId) {
            for (const key of PLACE_KEYS) form.change(key, undefined);
            form.change("radius", radiusFor(region, radiusId));
            onChange(region);
          },
        });
      }}
    />
  );
}
