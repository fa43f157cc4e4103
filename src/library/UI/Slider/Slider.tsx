import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import { al } from "@/library/al";
import { useStyles } from "@/library/theme";
import { formatNumber, minMax } from "@/library/Utils/numbers";
import { SliderControl } from "../SliderControl";
import { Text } from "../Text";
import { TextInput } from "../TextInput";
import { testLabel } from "../testLabel";
import { DummySlider } from "./DummySlider";
import { Hint } from "./Hint";
import { sliderStyles } from "./styles";

export interface SliderProps {
  title?: string;
  /** Unit behind the number. */
  symbol?: string;
  minimumValue?: number;
  maximumValue?: number;
  /** Dragged values are its multiples, counted from zero, or one of the bounds. */
  step: number;
  /** Read once. */
  initValue?: number | string;
  /** The word behind a bound. */
  plural?(value: number): string;
  /** In a range of few steps, the thumb glides from one to the next while it is dragged. */
  animated?: boolean;
  /** Stands in for the slider while its form loads. */
  isDummy?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string;
  /** A form that keeps the value; told all that `onValueChange` is. */
  input?: { onChange?(value: number): void };
  onValueChange?(value: number): void;
  /** The number as it was typed, which may lie outside the range; nothing for an emptied field. */
  onChangeText?(value?: number): void;
  onSwipeStart?(): void;
  onSwipeCancel?(value: number): void;
}

const FEW_STEPS = 10;
const SPACE = " ";
/** Width of a digit in the field, in points. */
const DIGIT = 10;

/** One number of a range, dragged or typed. */
export const Slider = (props: SliderProps) => (props.isDummy ? <DummySlider {...props} /> : <LiveSlider {...props} />);

function LiveSlider({
  title,
  symbol,
  minimumValue: min = 0,
  maximumValue: max = 100,
  step,
  initValue = 0,
  plural,
  animated = false,
  accessibilityLabel = "",
  input,
  onValueChange,
  onChangeText,
  onSwipeStart,
  onSwipeCancel,
}: SliderProps) {
  const styles = useStyles(sliderStyles);
  /** An empty text once the user has emptied the field. */
  const [value, setHeld] = useState<number | "">(() => Number(initValue) || 0);
  const [isFocus, setFocus] = useState(false);
  const [isDragged, setDragged] = useState(false);

  const clamp = (held: number | "") => minMax({ value: Number(held), min, max });
  const clamped = clamp(value);
  const isDisabled = min === max;
  const isStepped = animated && (max - min) / step < FEW_STEPS;

  const setValue = (next: number | "") => {
    if (next === value) return;
    setHeld(next);
    onValueChange?.(clamp(next));
    input?.onChange?.(clamp(next));
  };
  const type = (typed: number | "") => {
    setValue(typed);
    onChangeText?.(typed === "" ? undefined : typed);
  };

  const follow = useEffectEvent(() => {
    if (Number(value) >= max) type(max);
  });
  const lastMax = useRef(max);
  useEffect(() => {
    if (lastMax.current !== max) follow();
    lastMax.current = max;
  }, [max]);

  const snap = (raw: number) => {
    const whole = Math.round(raw);
    if (whole === min || whole === max) return whole;
    return clamp(Math.round(raw / step) * step);
  };
  const drop = (last: number) => {
    setDragged(false);
    input?.onChange?.(last);
    onValueChange?.(last);
    onSwipeCancel?.(last);
  };

  const length = formatNumber(String(Math.round(max)), SPACE).length;
  const label = al(accessibilityLabel, "slider");
  const shown = isFocus ? value : clamped;
  return (
    <View {...testLabel(label)} style={isDisabled && styles.disabled}>
      <View style={styles.top}>
        <View style={styles.titles}>
          <Text accessibilityLabel={al(label, "title")} multiline={false} ellipsizeMode="tail" style={styles.title}>
            {title}
          </Text>
          <Hint minimumValue={min} maximumValue={max} plural={plural} />
        </View>
        <View style={styles.box}>
          <TextInput
            aria-label={title}
            accessibilityLabel={al(label, "input")}
            keyboardType="number-pad"
            keyboardManager
            digits={SPACE}
            maxLength={length}
            editable={!isDisabled}
            input={{ value: shown === "" ? "" : String(Math.round(shown)) }}
            onChangeText={(text) => type(text === "" ? "" : Number(text))}
            onFocus={() => setFocus(true)}
            onBlur={() => setFocus(false)}
            style={[styles.field, { width: length * DIGIT }]}
          />
          {symbol ? <Text style={styles.symbol}>{symbol}</Text> : null}
        </View>
      </View>
      {isDisabled ? null : (
        <SliderControl
          values={[clamped]}
          min={min}
          max={max}
          step={step}
          snap={snap}
          isAnimated={isFocus || (isDragged && isStepped)}
          selectedColor={styles.selected.backgroundColor}
          unselectedColor={styles.unselected.backgroundColor}
          thumbStyle={styles.thumb}
          names={[title ?? ""]}
          textOf={(number) => `${formatNumber(number)} ${symbol ?? ""}`.trim()}
          onStart={() => {
            setDragged(true);
            onSwipeStart?.();
          }}
          onChange={([next]) => setValue(next)}
          onEnd={([last]) => drop(last)}
        />
      )}
    </View>
  );
}
