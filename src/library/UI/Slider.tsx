import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View as PlainView } from "react-native";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { formatNumber, minMax } from "@/library/Utils/numbers";
import { MotionView } from "@/platform/MotionView";
import { SliderControl } from "./SliderControl";
import { Text } from "./Text";
import { TextInput } from "./TextInput";
import { testLabel } from "./testLabel";
import { View } from "./View";

export interface SliderProps {
  title?: string;
  /** Unit after the number. */
  symbol?: string;
  minimumValue?: number;
  maximumValue?: number;
  /** Dragging gives multiples of it, counted from zero, or one of the bounds. */
  step: number;
  /** Only read on mount. */
  initValue?: number | string;
  /** The owner's value: where it differs from the one that the slider has reported, the slider follows. */
  value?: number;
  /** The word after a bound. */
  plural?(value: number): string;
  /** Animates the thumb between steps while dragging, if there are few of them. */
  animated?: boolean;
  /** Shows a placeholder while the form loads. */
  isDummy?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string;
  /** The field of a form; gets the same calls as `onValueChange`. */
  input?: { onChange?(value: number): void };
  onValueChange?(value: number): void;
  /** The number as typed, which may be out of range; undefined for an empty field. */
  onChangeText?(value?: number): void;
  /** Whether what stands in the field is out of range, and will be corrected when the field is left. */
  onMistype?(isWrong: boolean): void;
  onSwipeStart?(): void;
  onSwipeCancel?(value: number): void;
}

const FEW_STEPS = 10;
const SPACE = " ";
/** Width of a digit in points. */
const DIGIT = 10;

/** A number that can be dragged or typed. */
export const Slider = (props: SliderProps) => (props.isDummy ? <DummySlider {...props} /> : <LiveSlider {...props} />);

function LiveSlider({
  title,
  symbol,
  minimumValue: min = 0,
  maximumValue: max = 100,
  step,
  initValue = 0,
  value: given,
  plural,
  animated = false,
  accessibilityLabel = "",
  input,
  onValueChange,
  onChangeText,
  onMistype,
  onSwipeStart,
  onSwipeCancel,
}: SliderProps) {
  const styles = useStyles(createStyles);
  /** An empty string once the user has cleared the field. */
  const [value, setHeld] = useState<number | "">(() => given ?? (Number(initValue) || 0));
  const [isFocus, setFocus] = useState(false);
  const [isDragged, setDragged] = useState(false);

  const clamp = (held: number | "") => minMax({ value: Number(held), min, max });
  const clamped = clamp(value);
  const [lastGiven, setLastGiven] = useState(given);
  if (given !== lastGiven) {
    setLastGiven(given);
    // While one types, the number may still be out of range.
    if (given !== undefined && given !== clamped) setHeld(given);
  }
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

  const isWrong = isFocus && value !== clamped;
  const tellMistype = useEffectEvent((isNow: boolean) => onMistype?.(isNow));
  useEffect(() => {
    if (!isWrong) return;
    tellMistype(true);
    return () => tellMistype(false);
  }, [isWrong]);

  const follow = useEffectEvent(() => {
    if (Number(value) >= max) type(max);
  });
  const lastMax = useRef(max);
  useEffect(() => {
    if (lastMax.current !== max) follow();
    lastMax.current = max;
  }, [max]);

  const raise = useEffectEvent(() => {
    if (Number(value) < min) type(min);
  });
  const lastMin = useRef(min);
  useEffect(() => {
    // While one types, a number may still be too small.
    if (isFocus || lastMin.current === min) return;
    lastMin.current = min;
    raise();
  }, [min, isFocus]);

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
    <PlainView {...testLabel(label)} style={isDisabled && styles.disabled}>
      <PlainView style={styles.top}>
        <PlainView style={styles.titles}>
          <Text accessibilityLabel={al(label, "title")} multiline={false} ellipsizeMode="tail" style={styles.title}>
            {title}
          </Text>
          <Hint minimumValue={min} maximumValue={max} plural={plural} />
        </PlainView>
        <PlainView style={styles.box}>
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
        </PlainView>
      </PlainView>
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
    </PlainView>
  );
}

function DummySlider({
  minimumValue: min = 0,
  maximumValue: max = 100,
  step,
  initValue = 0,
}: Pick<SliderProps, "minimumValue" | "maximumValue" | "step" | "initValue">) {
  const styles = useStyles(createStyles);
  const [value] = useState(() => Number(initValue) || 0);
  return (
    <MotionView isInert>
      <PlainView style={styles.top}>
        <PlainView style={styles.titles}>
          <Text isDummy style={styles.title} />
          <PlainView style={styles.bars}>
            <Text isDummy style={styles.bar} />
            <Text isDummy style={styles.bar} />
          </PlainView>
        </PlainView>
        <PlainView style={styles.box} />
      </PlainView>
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
    </MotionView>
  );
}

const MILLION = 1_000_000;
const NOTIFY_MS = 500;
/** Between words that are views of their own: phones leave out a space at the end of a text. */
const WORD_GAP = 4;
const NONE = { min: false, max: false };

export const boundText = (bound: number): string =>
  bound > MILLION ? `${formatNumber(Math.round(bound / (MILLION / 10)) / 10)} млн` : String(formatNumber(bound, " "));

interface HintProps {
  minimumValue: number;
  maximumValue: number;
  plural?(value: number): string;
}

/** Shows the allowed range, and highlights a bound that has just changed. */
function Hint({ minimumValue: min, maximumValue: max, plural }: HintProps) {
  const styles = useStyles(createHintStyles);
  const [known, setKnown] = useState({ min, max });
  const [changed, setChanged] = useState(NONE);
  if (known.min !== min || known.max !== max) {
    setKnown({ min, max });
    setChanged({ min: changed.min || known.min !== min, max: changed.max || known.max !== max });
  }
  useEffect(() => {
    if (changed === NONE) return;
    const timer = setTimeout(() => setChanged(NONE), NOTIFY_MS);
    return () => clearTimeout(timer);
  }, [changed]);

  const bound = (value: number, isMarked: boolean) => (
    <PlainView>
      <View late isShow={isMarked} style={styles.mark} />
      <Text style={styles.text}>{boundText(value)}</Text>
    </PlainView>
  );
  return (
    <PlainView style={styles.line}>
      {min === max ? null : (
        <PlainView style={styles.part}>
          <Text style={styles.text}>от</Text>
          {bound(min, changed.min)}
        </PlainView>
      )}
      <PlainView style={styles.part}>
        {min === max ? null : <Text style={styles.text}>до</Text>}
        {bound(max, changed.max)}
        {plural ? <Text style={styles.text}>{plural(max)}</Text> : null}
      </PlainView>
    </PlainView>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, indent, lineHeight } }, { diagonal }) => ({
  disabled: { opacity: 0.75, pointerEvents: "none" },
  top: { flexDirection: "row", alignItems: "center", marginBottom: indent.s },
  titles: { flex: 1, marginRight: indent.s },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m },
  box: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "flex-end",
    minWidth: 120,
    maxWidth: "60%",
    height: diagonal.m ? 40 : 32,
    paddingHorizontal: indent.s,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.xs,
  },
  field: { flexGrow: 1, flexShrink: 1, padding: 0, fontSize: fontSize.m, textAlign: "right" },
  symbol: { marginLeft: indent.xs, fontSize: fontSize.m },
  selected: { backgroundColor: color.MAIN },
  dummySelected: { backgroundColor: color.MAIN_LIGHT },
  unselected: { backgroundColor: "#D7DCE1" },
  thumb: { backgroundColor: color.BACKGROUND },
  bars: { flexDirection: "row", gap: indent.s, marginTop: indent.xs },
  bar: { flexShrink: 1, minWidth: "40%", fontSize: fontSize.s },
})) satisfies StyleFactory;

const createHintStyles = (({ color, simple: { fontSize, lineHeight } }) => ({
  // On a small phone the bounds stand below each other, each with all of its words.
  line: { flexDirection: "row", flexWrap: "wrap", columnGap: WORD_GAP },
  part: { flexDirection: "row", columnGap: WORD_GAP },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
  mark: { position: "absolute", top: 0, bottom: 0, left: -2, right: -2, borderRadius: 6, backgroundColor: "#e4e4e9" },
})) satisfies StyleFactory;
