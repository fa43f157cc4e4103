import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Image, type ImageSource } from "./Image";
import { type Drawing, Svg } from "./Svg";
import { Text } from "./Text";
import { type KitTextInputProps, TextInput } from "./TextInput";
import { View } from "./View";

export interface FieldProps {
  /** In Russian; translated on render. */
  title?: string;
  /** What is wrong with the value, shown below it; `true` only colours the field. */
  error?: string | boolean;
  style?: StyleProp<ViewStyle>;
}

/** The title above a field of a form, and its error below it: for any kind of field. */
export function Field({ title, error, style, children }: FieldProps & { children: ReactNode }) {
  const styles = useStyles(createStyles);
  return (
    <View style={style}>
      {title ? (
        <Text i18n style={[styles.title, error ? styles.wrong : undefined]}>
          {title}
        </Text>
      ) : null}
      {children}
      <View aria-live="polite">
        {typeof error === "string" && error ? (
          // Without a title it is all that can show the colour.
          <Text i18n style={[styles.error, !title && styles.wrong]}>
            {error}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

interface FieldFrameProps {
  error?: FieldProps["error"];
  /** At the end of the field: a picture in the field's colours, or a drawing in its own. */
  icon?: ImageSource | Drawing;
  /** For several lines. */
  isHigh?: boolean;
  children: ReactNode;
}

/** The frame around the value of a field. */
export function FieldFrame({ error, icon, isHigh, children }: FieldFrameProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.frame, isHigh && styles.high, error ? styles.wrongFrame : undefined]}>
      {children}
      {typeof icon === "function" ? <Svg source={icon} style={styles.icon} /> : null}
      {icon && typeof icon !== "function" ? (
        <Image source={icon} color={error ? styles.wrong.color : undefined} style={styles.icon} />
      ) : null}
    </View>
  );
}

export interface TextFieldProps extends Omit<KitTextInputProps, "style">, FieldProps {
  icon?: FieldFrameProps["icon"];
}

/** A text field in a frame, with its title and error. */
export function TextField({ title, error, icon, style, ...input }: TextFieldProps) {
  const styles = useStyles(createStyles);
  return (
    <Field title={title} error={error} style={style}>
      <FieldFrame error={error} icon={icon} isHigh={input.multiline}>
        <TextInput
          aria-label={title && I.text(title)}
          placeholderTextColor={error ? styles.wrongHint.color : undefined}
          {...input}
          style={styles.input}
        />
      </FieldFrame>
    </Field>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, itemHeight } }) => ({
  title: { marginBottom: indent.s, fontWeight: fontWeight.semibold, color: color.TEXT },
  frame: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: itemHeight.little,
    paddingHorizontal: indent.s,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.normal,
    backgroundColor: color.WHITE,
  },
  high: { minHeight: 2 * itemHeight.normal, paddingVertical: indent.s },
  input: { flex: 1, minWidth: 0, alignSelf: "stretch", padding: 0, fontSize: fontSize.normal },
  icon: { width: 24, height: 24, marginLeft: indent.s },
  error: { marginTop: indent.xs },
  wrong: { color: color.NOTIFY },
  wrongFrame: { borderColor: color.NOTIFY },
  wrongHint: { color: color.NOTIFY_PLACEHOLDER },
})) satisfies StyleFactory;
