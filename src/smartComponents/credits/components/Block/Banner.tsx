import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ground, tint } from "@/library/UI/givenColors";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { BannerBlock } from "../../formView";

interface BannerProps extends BannerBlock {
  accessibilityLabel: string;
}

/** A coloured strip that praises the offer. */
export function Banner({ accessibilityLabel, state, ...banner }: BannerProps) {
  const styles = useStyles(createStyles);
  const { icon, title, titleColor, text, textColor, crossoutText, crossoutTextColor } = banner;
  return (
    <View accessibilityLabel={accessibilityLabel} style={state === "disable" && styles.disabled}>
      <View style={[styles.box, ground(banner.backgroundColor)]}>
        {banner.backgroundImage ? (
          <Image isFast source={{ uri: banner.backgroundImage }} style={styles.picture} />
        ) : null}
        {icon ? <Image isFast source={{ uri: icon }} style={styles.icon} /> : null}
        <Text accessibilityLabel={al(accessibilityLabel, "title")} style={[styles.title, tint(titleColor)]}>
          {title}
        </Text>
        {text ? (
          <Text accessibilityLabel={al(accessibilityLabel, "text")} style={[styles.text, tint(textColor)]}>
            {text}
          </Text>
        ) : null}
        {crossoutText ? (
          <Text
            accessibilityLabel={al(accessibilityLabel, "crossoutText")}
            style={[styles.crossout, tint(crossoutTextColor)]}
          >
            {crossoutText}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent } }) => ({
  disabled: { opacity: 0.5 },
  box: {
    flexDirection: "row",
    alignItems: "center",
    marginTop: indent.l,
    marginHorizontal: indent.l,
    paddingHorizontal: indent.l,
    paddingVertical: indent.m,
    borderRadius: borderRadius.s,
    overflow: "hidden",
  },
  picture: { position: "absolute", top: 0, right: 0, width: 64, height: 66 },
  icon: { width: 24, height: 24, marginRight: indent.m },
  title: { flex: 1, fontSize: fontSize.m, color: color.TEXT },
  text: { flexShrink: 1, fontSize: fontSize.normal, fontWeight: fontWeight.bold },
  crossout: {
    marginLeft: indent.xs,
    fontSize: fontSize.mini,
    color: color.TERTIARY_TEXT,
    textDecorationLine: "line-through",
  },
})) satisfies StyleFactory;
