import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

export interface AdLink {
  /** In Russian; translated on render. */
  title: string;
  /** For screen readers, in place of a title that goes on and on. */
  name?: string;
  icon?: ImageSource;
  value?: string;
  onAction(): void;
}

/** What can be changed or added, each in a step of its own. */
export function LinkBox({ links, disabled }: { links: readonly AdLink[]; disabled?: boolean }) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.box, disabled && styles.off]}>
      {links.map(({ title, name, icon, value, onAction }, index) => (
        <Button
          key={title}
          aria-label={name}
          disabled={disabled}
          style={[styles.row, index > 0 && styles.divided]}
          onAction={onAction}
        >
          {icon ? <Image source={icon} color={styles.invitation.color} style={styles.icon} /> : null}
          <Text i18n numberOfLines={3} style={[styles.title, icon ? styles.invitation : undefined]}>
            {title}
          </Text>
          {value ? (
            <Text numberOfLines={2} style={styles.value}>
              {value}
            </Text>
          ) : null}
          <Image source={images.IC_ARROW_RIGHT} style={styles.arrow} />
        </Button>
      ))}
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, itemHeight, lineHeight } }) => {
  const text = { fontSize: fontSize.m, lineHeight: lineHeight.l };
  return {
    box: {
      paddingHorizontal: indent.l,
      borderWidth: 1,
      borderColor: color.BORDER_CAR_INFO,
      borderRadius: borderRadius.normal,
    },
    off: { opacity: 0.6 },
    row: {
      flexDirection: "row",
      alignItems: "center",
      gap: indent.s,
      minHeight: itemHeight.m,
      paddingVertical: indent.m,
    },
    divided: { borderTopWidth: 1, borderColor: color.BORDER_CAR_INFO },
    icon: { width: 20, height: 20 },
    title: { ...text, flexGrow: 1, flexShrink: 1, color: color.TEXT },
    invitation: { color: color.MAIN },
    value: { ...text, flexShrink: 2, textAlign: "right", color: color.TERTIARY_TEXT },
    arrow: { width: 8, height: 14 },
  };
}) satisfies StyleFactory;
