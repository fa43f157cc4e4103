import { Text as PlainText, type StyleProp, type TextStyle } from "react-native";
import { I } from "@/library/I";
import { type KitTextProps, Text } from "./Text";

interface SelectedTextProps extends Omit<KitTextProps, "children" | "style" | "boldText"> {
  text?: string | number | null;
  /** What to look for, ignoring case. */
  boldText?: string | number | null;
  textStyle?: StyleProp<TextStyle>;
  boldStyle?: StyleProp<TextStyle>;
}

/** A text with the first match highlighted. */
export function SelectedText({ text, boldText, textStyle, boldStyle, i18n, ...rest }: SelectedTextProps) {
  const given = String(text ?? "");
  // Only a whole text can be translated, not its pieces.
  const whole = i18n ? I.text(given) : given;
  const wanted = String(boldText ?? "")
    .trim()
    .toLowerCase();
  const start = wanted ? whole.toLowerCase().indexOf(wanted) : -1;
  const end = start + wanted.length;
  return (
    <Text {...rest} style={textStyle}>
      {start < 0 ? whole : whole.slice(0, start)}
      {start < 0 ? null : <PlainText style={boldStyle}>{whole.slice(start, end)}</PlainText>}
      {start < 0 ? null : whole.slice(end)}
    </Text>
  );
}
