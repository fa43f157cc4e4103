import { useStyles } from "@/library/theme";
import { Text } from "../Text";
import { touchOf } from "./parts";
import { buttonStyles } from "./styles";
import { Touch } from "./Touch";
import type { VariantProps } from "./types";

export function Simple(props: VariantProps) {
  const { text, textStyle, textProps, renderText, badge, style, children } = props;
  const styles = useStyles(buttonStyles);
  const label = text ? (
    <Text i18n style={[styles.simpleLabel, textStyle]} {...textProps}>
      {text}
    </Text>
  ) : null;
  return (
    <Touch {...touchOf(props)} style={[styles.simple, style]}>
      {renderText ? renderText() : label}
      {badge}
      {children}
    </Touch>
  );
}
