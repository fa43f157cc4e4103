import { useRef } from "react";
import { TouchableWithoutFeedback, useWindowDimensions } from "react-native";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ClearTextInput } from "@/library/UI/ClearTextInput";
import { Text } from "@/library/UI/Text";
import { TextInput, type TextInputHandle } from "@/library/UI/TextInput";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { readAmount } from "../getFilter";
import type { RangeValue } from "../types";
import { useFilterForm } from "./FilterForm";
import { FilterOptionBlock } from "./FilterOptionBlock";
import type { FieldProps } from "./types";

const ENDS = [
  { end: "startValue", label: "start", placeholder: "от" },
  { end: "endValue", label: "end", placeholder: "до" },
] as const;

const REPORT_MS = 1500;
/** Longer than it takes the focus to go from one field of the pair to the other. */
const LEAVE_MS = 10;

/** Two numbers to type. */
export function BetweenValue({ field, value, onChange }: FieldProps<"betweenValue">) {
  const styles = useStyles(createStyles);
  const { form } = useFilterForm();
  const focused = useRef<string>(undefined);
  const leaving = useTimer();

  const report = ({ startValue, endValue }: RangeValue) => {
    const range = { startValue: readAmount(startValue), endValue: readAmount(endValue) };
    functionLast("analitics_cost", () => Analytics.customEvent(field.analyticsEvent, range), REPORT_MS);
  };
  /** Once the user is done with both, the smaller one stands first. The offers were counted that way all along. */
  const sort = () => {
    const { startValue, endValue } = form.get().values[field.name] ?? {};
    if (focused.current || !readAmount(endValue) || readAmount(startValue) <= readAmount(endValue)) return;
    const sorted = { startValue: endValue, endValue: startValue };
    form.change(field.name, sorted);
    report(sorted);
  };

  return (
    <FilterOptionBlock title={field.title}>
      <View style={styles.pair}>
        {ENDS.map(({ end, label, placeholder }, index) => (
          <RangeInput
            key={end}
            name={`${field.title} ${placeholder}`}
            label={al("filter", "mainScreen", "betweenValue", field.name, label, "input")}
            placeholder={placeholder}
            word={field.words[index]}
            suffix={"textInputSuffix" in field ? field.textInputSuffix : undefined}
            digits={field.digits}
            maxLength={field.maxLength}
            value={String(value?.[end] ?? "")}
            onChange={(text) => {
              const range = { ...value, [end]: text };
              onChange(range);
              report(range);
            }}
            onFocus={() => {
              focused.current = end;
            }}
            onBlur={() => {
              if (focused.current === end) focused.current = undefined;
              leaving.start(sort, LEAVE_MS);
            }}
          />
        ))}
      </View>
    </FilterOptionBlock>
  );
}

interface RangeInputProps {
  /** For screen readers. */
  name: string;
  /** For automated tests. */
  label: string;
  placeholder: string;
  /** Before the number, once there is one. */
  word: string;
  suffix?: string;
  digits: string;
  maxLength: number;
  value: string;
  onChange(value: string): void;
  onFocus(): void;
  onBlur(): void;
}

/** On narrower screens a long number needs the place of its unit. */
const ROOMY = 360;

function RangeInput({ name, label, word, suffix, value, onChange, ...input }: RangeInputProps) {
  const styles = useStyles(createStyles);
  const field = useRef<TextInputHandle>(null);
  const hasRoom = useWindowDimensions().width >= ROOMY || value === "";
  return (
    <TouchableWithoutFeedback accessible={false} focusable={false} onPress={() => field.current?.focus()}>
      <View style={styles.field}>
        {value ? <Text style={styles.text}>{word} </Text> : null}
        <TextInput
          {...input}
          ref={field}
          aria-label={name}
          accessibilityLabel={label}
          keyboardType="number-pad"
          keyboardManager
          multiline={false}
          scrollEnabled={false}
          input={{ value, onChange }}
          style={[styles.text, styles.input]}
        />
        {suffix && hasRoom ? <Text style={styles.suffix}>{suffix}</Text> : null}
        <ClearTextInput isShow={value !== ""} onAction={() => field.current?.clear()} />
      </View>
    </TouchableWithoutFeedback>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontFamily, fontSize, indent, itemHeight } }) => ({
  pair: { flexDirection: "row", gap: indent.l },
  field: {
    flex: 1,
    minWidth: 0,
    flexDirection: "row",
    alignItems: "center",
    height: itemHeight.xs,
    paddingLeft: indent.m,
    paddingRight: indent.s,
    borderRadius: borderRadius.xs,
    backgroundColor: color.FILTER_LIST_PICKER,
  },
  text: { fontSize: fontSize.medium, fontFamily: fontFamily.DOZaruDeduVudivod, color: color.TEXT },
  input: { flex: 1, minWidth: 0, alignSelf: "stretch", padding: 0 },
  suffix: { marginLeft: indent.xs, fontSize: fontSize.normal, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;
