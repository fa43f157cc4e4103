/*
 * Draws the slider's placeholder: dummy texts for the title and the hint, an empty box for the
 * field, and a disabled control whose thumb stands at the initial value. It uses the same style
 * factory as the live slider and calls none of the callbacks.
 */
import { useState } from "react";
import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { minMax } from "@/library/Utils/numbers";
import { SliderControl } from "../SliderControl";
import { Text } from "../Text";
import type { SliderProps } from "./Slider";
import { sliderStyles } from "./styles";

export function DummySlider({
  minimumValue: min = 0,
  maximumValue: max = 100,
  step,
  initValue = 0,
}: Pick<SliderProps, "minimumValue" | "maximumValue" | "step" | "initValue">) {
  const styles = useStyles(sliderStyles);
  // Read on the first render only. Text that is no number gives NaN and so 0, which is then
  // clamped into the range below.
  const [value] = useState(() => Number(initValue) || 0);
  return (
    <View aria-busy>
      <View style={styles.top}>
        <View style={styles.titles}>
          <Text isDummy style={styles.title} />
          <View style={styles.bars}>
            <Text isDummy style={styles.bar} />
            <Text isDummy style={styles.bar} />
          </View>
        </View>
        <View style={styles.box} />
      </View>
      <SliderControl
        isDisabled
        values={[minMax({ value, min, max })]}
        min={min}
        max={max}
        step={step}
        selectedColor={styles.dummySelected.backgroundColor}
        unselectedColor={styles.unselected.backgroundColor}
        thumbStyle={styles.thumb}
      />
    </View>
  );
}
