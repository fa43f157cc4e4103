import { light, transparent } from "@/feature";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { Field } from "@/library/UI/TextField";
import { Navigation } from "@/services/Navigation";

interface LockedFieldProps {
  title: string;
  value: string;
  /** Why it is locked. */
  info: string;
  error?: string;
}

/** A value that can't be changed here; a press tells why. */
export function LockedField({ title, value, info, error }: LockedFieldProps) {
  const styles = useStyles(createStyles);
  return (
    <Field title={title} error={error}>
      <Button
        aria-label={`${I.text(title)}: ${value}. ${I.text("Почему нельзя изменить")}`}
        style={[styles.frame, error ? styles.wrong : undefined]}
        onAction={() => Navigation.showOverlay("blockedinput", { ...light, ...transparent }, { info })}
      >
        <Text numberOfLines={1} style={styles.value}>
          {value}
        </Text>
        <Image source={images.IC_INFO_2} style={styles.icon} />
      </Button>
    </Field>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, indent, itemHeight } }) => ({
  frame: {
    flexDirection: "row",
    alignItems: "center",
    gap: indent.s,
    minHeight: itemHeight.little,
    paddingHorizontal: indent.s,
    borderRadius: borderRadius.normal,
    backgroundColor: color.GRAY_LIGHT,
  },
  wrong: { borderWidth: border.normal, borderColor: color.NOTIFY },
  value: { flex: 1, fontSize: fontSize.normal, color: color.SECONDARY_TEXT },
  icon: { width: 20, height: 20 },
})) satisfies StyleFactory;
