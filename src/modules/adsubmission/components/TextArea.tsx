import { type StyleFactory, useStyles } from "@/library/theme";
import { type KitTextInputProps, TextInput } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";

interface TextAreaProps extends Omit<KitTextInputProps, "style"> {
  isWrong?: boolean;
}

/** Room for what the seller writes in his own words. */
export function TextArea({ isWrong, ...input }: TextAreaProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.frame, isWrong && styles.wrong]}>
      <TextInput multiline keyboardManager autoComplete="off" textContentType="none" {...input} style={styles.field} />
    </View>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, indent, lineHeight } }) => ({
  frame: {
    height: 182,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.normal,
    backgroundColor: color.WHITE,
  },
  wrong: { borderColor: color.CORAL_RED },
  field: { flex: 1, padding: indent.m, fontSize: fontSize.m, lineHeight: lineHeight.m },
})) satisfies StyleFactory;
