import { type StyleFactory, useStyles } from "@/library/theme";
import { ground, tint } from "@/library/UI/givenColors";
import { Image } from "@/library/UI/Image";
import { Markdown } from "@/library/UI/Markdown";
import { View } from "@/library/UI/View";
import { getAlignItems, getTextAlign } from "../../align";
import type { InfoBlock } from "../../formView";

interface InfoProps extends InfoBlock {
  accessibilityLabel: string;
}

/** What is good to know of the offer. */
export function Info({
  accessibilityLabel,
  icon,
  title,
  text,
  textColor,
  backgroundColor,
  alignment,
  state,
}: InfoProps) {
  const styles = useStyles(createStyles);
  const aligned = { textAlign: getTextAlign(alignment) };
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      style={[
        styles.row,
        backgroundColor ? [styles.box, ground(backgroundColor)] : undefined,
        state === "disable" && styles.disabled,
      ]}
    >
      {icon ? <Image isFast source={{ uri: icon }} resizeMode="contain" style={styles.icon} /> : null}
      <View style={[styles.texts, { alignItems: getAlignItems(alignment) }]}>
        {title ? <Markdown style={{ text: [styles.title, aligned] }}>{title}</Markdown> : null}
        {text ? <Markdown style={{ text: [styles.text, aligned, tint(textColor)] }}>{text}</Markdown> : null}
      </View>
    </View>
  );
}

const createStyles = ((
  { color, simple: { borderRadius, fontFamily, fontSize, indent, lineHeight } },
  { screenSize },
) => {
  const isLarge = screenSize >= 5;
  return {
    row: { flexDirection: "row", alignItems: "center", marginTop: indent.s, marginHorizontal: indent.l },
    box: {
      borderRadius: borderRadius.normal,
      paddingVertical: isLarge ? indent.m : indent.s,
      paddingLeft: isLarge ? indent.l : indent.s,
      paddingRight: isLarge ? indent.l : indent.m,
    },
    icon: { width: isLarge ? 20 : 16, height: isLarge ? 20 : 16, marginRight: indent.s },
    texts: { flexShrink: 1 },
    title: { fontFamily: fontFamily.DOZaruDeduVudivod, fontSize: fontSize.mini, color: color.TERTIARY_TEXT },
    text: {
      fontFamily: fontFamily.DOZaruDeduVudivod,
      fontSize: isLarge ? fontSize.medium : 12,
      lineHeight: isLarge ? lineHeight.s + 3 : 15,
      color: color.TEXT,
    },
    disabled: { opacity: 0.5 },
  };
}) satisfies StyleFactory;
