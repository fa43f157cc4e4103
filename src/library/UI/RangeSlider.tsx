import { type ReactNode, type Ref, useImperativeHandle, useState } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Separator } from "./Separator";
import { SliderControl, type SliderControlProps } from "./SliderControl";
import { Text } from "./Text";
import { useContentWidth } from "./useContentWidth";

/** Start and end. */
export type Range = readonly [number, number];

/** Neither of them calls `onValuesChange`. */
export interface RangeSliderHandle {
  changeValues(values: Range): void;
  resetValuesToMinMax(): void;
}

type Look = "isAnimated" | "isDisabled" | "thumbStyle" | "style" | "textOf";

export interface RangeSliderProps extends Pick<SliderControlProps, Look> {
  ref?: Ref<RangeSliderHandle>;
  min: number;
  max: number;
  /** Only read on mount. */
  values: Range;
  step?: number;
  /** Shown above the track, with the current values. */
  renderLabel?(values: Range): ReactNode;
  onValuesChange?(values: Range): void;
  onValuesChangeStart?(): void;
  onValuesChangeFinish?(values: Range): void;
  /** What the range is about, for screen readers. */
  "aria-label"?: string;
}

const pairOf = ([start, end]: readonly number[]): Range => [start, end];

export function RangeSlider({
  ref,
  min,
  max,
  values: initial,
  step = 1,
  renderLabel,
  onValuesChange,
  onValuesChangeStart,
  onValuesChangeFinish,
  "aria-label": name = "",
  style,
  ...look
}: RangeSliderProps) {
  const styles = useStyles(createStyles);
  const width = useContentWidth();
  const [values, setValues] = useState(initial);
  useImperativeHandle(ref, () => ({
    changeValues: setValues,
    resetValuesToMinMax: () => setValues([min, max]),
  }));
  return (
    <View>
      <Separator height="s" />
      {renderLabel ? <Text style={styles.label}>{renderLabel(values)}</Text> : null}
      <Separator height="s" />
      <SliderControl
        {...look}
        values={values}
        min={min}
        max={max}
        step={step}
        selectedColor={styles.selected.backgroundColor}
        unselectedColor={styles.unselected.backgroundColor}
        style={[styles.control, { width }, style]}
        names={[`${name} от`.trim(), `${name} до`.trim()]}
        onStart={onValuesChangeStart}
        onChange={(next) => {
          onValuesChange?.(pairOf(next));
          setValues(pairOf(next));
        }}
        onEnd={(last) => onValuesChangeFinish?.(pairOf(last))}
      />
    </View>
  );
}

const createStyles = (({ color }) => ({
  label: { textAlign: "center" },
  control: { maxWidth: "100%" },
  selected: { backgroundColor: color.MAIN },
  unselected: { backgroundColor: color.GRAY_MEDIUM },
})) satisfies StyleFactory;
