import { useEffect, useEffectEvent } from "react";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { useFormValue } from "@/library/UI/Form";
import { Slider as KitSlider } from "@/library/UI/Slider";
import { View } from "@/library/UI/View";
import { getPluralWord, minMax } from "@/library/Utils/numbers";
import { useCreditStoreContext } from "../../context";
import { MONTHS, TERM } from "../../formValues";
import { analyticsTag, type SliderBlock } from "../../formView";

interface SliderProps {
  accessibilityLabel: string;
  block: SliderBlock;
}

const MONTH_WORDS = ["месяц", "месяца", "месяцев"];

/** A sum, or the term of the loan: in years, or in months where the bank's terms aren't whole years. */
export function Slider({ accessibilityLabel, block }: SliderProps) {
  const styles = useStyles(createStyles);
  const { form, onSwipeStart, onSwipeCancel, onMistype, onSendAnalytics } = useCreditStoreContext();
  const { logicType, blockType, state, title, step, minValue: min, maxValue: max } = block;
  const value = Number(useFormValue(form, logicType) ?? min);
  const isInMonths = logicType === TERM && ![block.value, min, max].every(Number.isInteger);
  const unit = isInMonths ? MONTHS : 1;
  const inUnits = (number: number) => (isInMonths ? Math.round(number * MONTHS) : number);
  const [one, few, many] = isInMonths ? MONTH_WORDS : block.declination;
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
          value={inUnits(value)}
          minimumValue={inUnits(min)}
          maximumValue={inUnits(max)}
          step={step * unit}
          symbol={plural(inUnits(value))}
          plural={plural}
          onValueChange={(next) => form.change(logicType, minMax({ value: next / unit, min, max }))}
          onMistype={(isWrong) => onMistype(logicType, isWrong)}
          onChangeText={(typed) => typed !== undefined && finish(typed / unit)}
          onSwipeStart={onSwipeStart}
          onSwipeCancel={(last) => finish(last / unit)}
        />
      ) : null}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  box: { marginTop: indent.l, marginHorizontal: indent.l },
  disabled: { opacity: 0.5, pointerEvents: "none" },
})) satisfies StyleFactory;
