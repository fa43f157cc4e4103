import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ScrolledRadioButton, type ScrolledRadioButtonProps } from "@/library/UI/ScrolledRadioButton";
import { functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import type { Chip } from "../selectors/choices";
import { useFilterForm, useFilterValue } from "./FilterForm";
import { FilterOptionBlock } from "./FilterOptionBlock";
import { radiusFor } from "./radius";
import type { FieldProps } from "./types";

interface ChipsProps extends ScrolledRadioButtonProps<Chip> {
  name: string;
  title?: string;
}

/** A row of chips that scrolls up to the edges of the screen. */
function Chips({ name, title, ...chips }: ChipsProps) {
  const styles = useStyles(createStyles);
  return (
    <FilterOptionBlock title={title} withContentIndents={false}>
      <ScrolledRadioButton
        {...chips}
        // Those without a title are about the car itself.
        aria-label={title ?? I.text("Авто")}
        accessibilityLabel={al("filter", "mainScreen", "scrolledRadio", name)}
        listContainerStyle={styles.row}
      />
    </FilterOptionBlock>
  );
}

const PAUSE_MS = 1500;

/** One of several; the first one while nothing was chosen. */
export function ScrolledRadio({ field, value, onChange }: FieldProps<"scrolled-radio">) {
  const { name, items, analyticsEvent } = field;
  return (
    <Chips
      name={name}
      title={"title" in field ? field.title : undefined}
      items={items}
      selectedId={value?.id}
      useFirstItemAsDefault
      onSelect={(id) => {
        const chosen = items.find((item) => item.id === id);
        onChange(chosen);
        const report = () => Analytics.customEvent(analyticsEvent, chosen?.code ? { type: chosen.code } : {});
        functionLast(`analitics_${analyticsEvent}`, report, PAUSE_MS);
      }}
    />
  );
}

/** How far around the city to search. With several cities, or none, there is nothing to search around. */
export function RadiusField({ field: { name, title, items }, value, onChange }: FieldProps<"scrolled-radio-old">) {
  const { form } = useFilterForm();
  const { filter } = useActions();
  const region = useFilterValue("region");
  if (radiusFor(region) === undefined) return null;
  return (
    <Chips
      name={name}
      title={title}
      items={items}
      selectedId={value}
      onSelect={(id) => {
        const radius = Number(id);
        form.change("region", region);
        onChange(radius);
        void filter.onSetRegionUser({ region, radius });
      }}
    />
  );
}

const createStyles = (({ simple: { indent } }) => ({ row: { paddingHorizontal: indent.l } })) satisfies StyleFactory;
