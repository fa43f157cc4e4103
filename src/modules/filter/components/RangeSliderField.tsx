import { useEffect, useRef } from "react";
import { type Range, RangeSlider, type RangeSliderHandle } from "@/library/UI/RangeSlider";
import { functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { readAmount } from "../getFilter";
import { useFilterForm } from "./FilterForm";
import { FilterOptionBlock } from "./FilterOptionBlock";
import type { FieldProps } from "./types";

const REPORT_MS = 1500;
const same = (value: number) => value;

/** Two thumbs on a line. The last value stands for all beyond it. */
export function RangeSliderField({ field, value, onChange }: FieldProps<"rangeSlider">) {
  const { title, minValue, maxValue, step, formatLabel, analyticsEvent } = field;
  const { convertInValue: toSlider, convertOutValue: fromSlider } =
    "convertInValue" in field ? field : { convertInValue: same, convertOutValue: same };
  const { setScrolling } = useFilterForm();
  const slider = useRef<RangeSliderHandle>(null);
  const start = toSlider(readAmount(value?.startValue) || minValue);
  const end = toSlider(readAmount(value?.endValue) || maxValue);
  useEffect(() => slider.current?.changeValues([start, end]), [start, end]);

  const finish = ([from, to]: Range) => {
    const [startValue, endValue] = [fromSlider(from), fromSlider(to)];
    const range = endValue < maxValue ? { startValue, endValue } : { startValue };
    onChange(range);
    functionLast("rangeSliderAnalytics", () => Analytics.customEvent(analyticsEvent, range), REPORT_MS);
    setScrolling(true);
  };
  return (
    <FilterOptionBlock title={title}>
      <RangeSlider
        ref={slider}
        aria-label={title}
        min={toSlider(minValue)}
        max={toSlider(maxValue)}
        step={step}
        values={[start, end]}
        renderLabel={formatLabel}
        onValuesChangeStart={() => setScrolling(false)}
        onValuesChangeFinish={finish}
      />
    </FilterOptionBlock>
  );
}
