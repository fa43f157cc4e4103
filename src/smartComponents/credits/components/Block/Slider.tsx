import { useEffect, useEffectEvent } from "react";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { useFormValue } from "@/library/UI/Form";
import { Slider as KitSlider } from "@/library/UI/Slider";
import { View } from "@/library/UI/View";
import { getPluralWord, minMax } from "@/library/Utils/numbers";
import { useCreditStoreContext } from "../../context";
import { analyticsTag, type SliderBlock } from "../../formView";

interface SliderProps {
  accessibilityLabel: string;
  block: SliderBlock;
}

/** A sum, or the term of the loan. */
export function Slider({ accessibilityLabel, block }: SliderProps) {
  const styles = useStyles(createStyles);
  const { form, onSwipeStart, onSwipeCancel, onSendAnalytics } = useCreditStoreContext();
  const { logicType, blockType, state, title, step, minValue: min, maxValue: max } = block;
  const value = Number(useFormValue(form, logicType) ?? min);
  const [one, few, many] = block.declination;
  const plural = (number: number) => getPluralWord(number, one, few, many);

  // One that disappears under the finger lets go, too.
  const isShown = max >= min;
  const letGo = useEffectEvent(onSwipeCancel);
  useEffect(() => (isShown ? () => letGo() : undefined), [isShown]);

  const finish = (last: number) => {
    onSwipeCancel();
    onSendAnalytics({ type: analyticsTag(block), blockType, value: last });
  };
  return (
    <View accessibilityLabel={accessibilityLabel} style={[styles.box, state === "disable" && styles.disabled]}>
      {isShown ? (
        <KitSlider
          accessibilityLabel={al(accessibilityLabel, "slider")}
          title={title}
          value={value}
          minimumValue={min}
          maximumValue={max}
          step={step}
          symbol={plural(value)}
          plural={plural}
          onValueChange={(next) => form.change(logicType, minMax({ value: next, min, max }))}
          onChangeText={(typed) => typed !== undefined && finish(typed)}
          onSwipeStart={onSwipeStart}
          onSwipeCancel={finish}
        />
      ) : null}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  box: { marginTop: indent.l, marginHorizontal: indent.l },
  disabled: { opacity: 0.5, pointerEvents: "none" },
})) satisfies StyleFactory;
