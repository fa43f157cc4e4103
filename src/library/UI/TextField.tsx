import { type ReactNode, useEffect, useId } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { safeCall } from "@/library/Utils/timing";
import { faultProps } from "@/platform/accessibility";
import { tell } from "@/platform/tell";
import { FieldFault } from "./FieldFault";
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
  errorIcon?: ImageSource;
  /** Below the value while nothing is wrong with it. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
}

/** The title above a field of a form, and its error below it: for any kind of field. */
export function Field({ title, error, errorIcon, hint, style, children }: FieldProps & { children: ReactNode }) {
  const styles = useStyles(createStyles);
  const id = useId();
  const message = typeof error === "string" && error;
  const fault = message && I.text(message);
  useEffect(() => {
    // Of faults that show together the first is told: the others come with their fields.
    if (fault) safeCall("fieldFault", () => tell([title && I.text(title), fault].filter(Boolean).join(": ")), 100);
  }, [fault, title]);
  const icon = message ? errorIcon : undefined;
  const text = message || hint;
  // Without a title or an icon the text is all that can show the colour.
  const look = message ? [styles.error, (!title || icon !== undefined) && styles.wrong] : styles.hint;
  return (
    <View style={style}>
      {title ? (
        <Text i18n style={[styles.title, error ? styles.wrong : undefined]}>
          {title}
        </Text>
      ) : null}
      <FieldFault value={fault ? faultProps(id, fault) : undefined}>{children}</FieldFault>
      <View style={[styles.below, icon ? styles.roomy : undefined]}>
        {icon ? <Image source={icon} color={styles.wrong.color} style={styles.errorIcon} /> : null}
        {text ? (
          <Text i18n nativeID={id} style={look}>
            {text}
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
  /** Else the frame grows with what stands in it. */
  height?: number;
  children: ReactNode;
}

/** The frame around the value of a field. */
export function FieldFrame({ error, icon, isHigh, height, children }: FieldFrameProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.frame, isHigh && styles.high, { height }, error ? styles.wrongFrame : undefined]}>
      {children}
      {typeof icon === "function" ? <Svg source={icon} style={styles.icon} /> : null}
      {icon && typeof icon !== "function" ? (
        <Image source={icon} color={error ? styles.wrong.color : undefined} style={styles.icon} />
      ) : null}
    </View>
  );
}

export interface TextFieldProps
  extends Omit<KitTextInputProps, "style">,
    FieldProps,
    Pick<FieldFrameProps, "icon" | "height"> {}

/** A text field in a frame, with its title and error. */
export function TextField({ title, error, errorIcon, hint, icon, height, style, ...input }: TextFieldProps) {
  const styles = useStyles(createStyles);
  return (
    <Field title={title} error={error} errorIcon={errorIcon} hint={hint} style={style}>
      <FieldFrame error={error} icon={icon} isHigh={input.multiline} height={height}>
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
  below: { flexDirection: "row", alignItems: "center", gap: indent.s },
  error: { flexShrink: 1, marginTop: indent.xs },
  errorIcon: { width: 24, height: 24, marginTop: indent.xs },
  roomy: { paddingTop: indent.xs },
  hint: { flexShrink: 1, marginTop: indent.s, fontSize: fontSize.s, color: color.SECONDARY_TEXT },
  wrong: { color: color.NOTIFY },
  wrongFrame: { borderColor: color.NOTIFY },
  wrongHint: { color: color.NOTIFY_PLACEHOLDER },
})) satisfies StyleFactory;
