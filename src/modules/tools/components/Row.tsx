import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Switch } from "@/library/UI/Switch";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { copyText } from "@/platform/clipboard";
import { isThere } from "../selectors";

export const Title = ({ text }: { text: string }) => (
  <Text i18n heading={2} style={useStyles(createStyles).title}>
    {text}
  </Text>
);

export const Note = ({ text }: { text: string }) => (
  <Text i18n style={useStyles(createStyles).note}>
    {text}
  </Text>
);

interface InfoRowProps {
  title: string;
  value: string;
  /** What a press copies; nothing when it is empty. */
  copied?: string;
}

export function InfoRow({ title, value, copied = value }: InfoRowProps) {
  const styles = useStyles(createStyles);
  const copy = async () => {
    if (await copyText(copied)) Toast.short(`${title} скопирован`);
  };
  return (
    <View>
      {isThere(copied) ? (
        <Button aria-label={`${I.text("Скопировать")}: ${title}`} style={styles.line} onAction={copy}>
          <Title text={title} />
          <Text i18n style={styles.copy}>
            Скопировать
          </Text>
        </Button>
      ) : (
        <View style={styles.line}>
          <Title text={title} />
        </View>
      )}
      <Text numberOfLines={1} ellipsizeMode="tail" style={styles.note}>
        {value}
      </Text>
    </View>
  );
}

interface SwitchRowProps {
  title: string;
  value: boolean;
  onChange(isOn: boolean): void;
}

export function SwitchRow({ title, value, onChange }: SwitchRowProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.line}>
      <Title text={title} />
      <Switch aria-label={title} initValue={value} value={value} onValueChange={onChange} />
    </View>
  );
}

interface PickerFieldProps {
  /** What is picked here. */
  title: string;
  value: string;
  disabled?: boolean;
  onAction(): void;
}

/** Shows a choice, and opens the list for another. */
export function PickerField({ title, value, disabled = false, onAction }: PickerFieldProps) {
  const styles = useStyles(createStyles);
  return (
    <Button
      aria-label={`${title}: ${value}`}
      accessibilityLabel="tools_btn_standPicker"
      disabled={disabled}
      style={[styles.field, disabled && styles.off]}
      onAction={onAction}
    >
      <Text numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      <Image source={images.IC_UP_DOWN} resizeMode="contain" color={styles.tint.color} style={styles.arrows} />
    </Button>
  );
}

const createStyles = (({
  color,
  simple: { border, borderRadius, fontSize, fontWeight, indent, itemHeight, lineHeight },
}) => ({
  title: { flexShrink: 1, fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.TEXT },
  note: { flexShrink: 1, fontSize: fontSize.s, lineHeight: lineHeight.m, color: color.SECONDARY_TEXT },
  line: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: itemHeight.little,
    gap: indent.s,
  },
  copy: {
    paddingHorizontal: indent.s,
    paddingVertical: indent.xxs,
    borderWidth: border.normal,
    borderColor: color.MAIN,
    borderRadius: borderRadius.s,
    fontSize: fontSize.s,
    color: color.MAIN,
  },
  field: {
    flexDirection: "row",
    alignItems: "center",
    height: itemHeight.normal,
    gap: indent.s,
    paddingHorizontal: indent.m,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.s,
  },
  off: { opacity: 0.6 },
  value: { flex: 1, fontSize: fontSize.m, color: color.TEXT },
  arrows: { width: 16, height: 16 },
  tint: { color: color.ICON },
})) satisfies StyleFactory;
