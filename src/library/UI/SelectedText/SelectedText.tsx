import { Text as PlainText, type StyleProp, type TextStyle } from "react-native";
import { type KitTextProps, Text } from "../Text";

export interface SelectedTextProps extends Omit<KitTextProps, "children" | "style" | "boldText"> {
  text?: string | number | null;
  /** What to look for, whatever its letter case. */
  boldText?: string | number | null;
  textStyle?: StyleProp<TextStyle>;
  boldStyle?: StyleProp<TextStyle>;
}

/** A text with the first match of a search set off. */
export function SelectedText({ text, boldText, textStyle, boldStyle, ...rest }: SelectedTextProps) {
  const whole = String(text ?? "");
  const wanted = String(boldText ?? "")
    .trim()
    .toLowerCase();
  const start = wanted ? whole.toLowerCase().indexOf(wanted) : -1;
  const end = start + wanted.length;
  return (
    <Text {...rest} style={textStyle}>
      {start < 0 ? whole : whole.slice(0, start)}
      {start < 0 ? null : <PlainText style={[textStyle, boldStyle]}>{whole.slice(start, end)}</PlainText>}
      {start < 0 ? null : whole.slice(end)}
    </Text>
  );
}
