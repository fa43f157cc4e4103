import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";

const ITEMS = [
  { icon: images.IC_FREE, title: "Полностью бесплатно для вас" },
  { icon: images.IC_DVS, title: "Защищает от повреждений ДВС и КПП" },
  { icon: images.IC_CALENDAR, title: "3 месяца с момента покупки авто" },
];

/** The extended warranty, with an explanation if there is one. */
export function Guarantee({ hint }: { hint?: string }) {
  const styles = useStyles(createStyles);
  return (
    <View accessibilityLabel={al("infocar", "guarantee")} style={styles.box}>
      <View style={styles.row}>
        <Text i18n style={styles.heading}>
          Вместе с этим авто вы получите
        </Text>
        <ToolTip text={hint} />
      </View>
      <View style={styles.name}>
        <Image source={images.IMG_GUARANTEE} resizeMode="contain" style={styles.picture} />
        <Text style={styles.heading}>{`Продленная гарантия от ${Platform.appName}`}</Text>
      </View>
      <View style={styles.items}>
        {ITEMS.map(({ icon, title }) => (
          <View key={title} style={styles.item}>
            <Image source={icon} resizeMode="contain" style={styles.icon} />
            <Text i18n style={styles.itemTitle}>
              {title}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  box: { paddingHorizontal: indent.l, paddingVertical: indent.l },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  heading: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.TERTIARY_TEXT },
  name: { alignItems: "center", marginVertical: indent.l, gap: indent.xs },
  picture: { height: 36, width: 120 },
  items: { flexDirection: "row", justifyContent: "center", gap: indent.s },
  // Growing up to a largest width, they would have none on iPhones 393 points wide, where all three just fit.
  item: { width: 115, flexShrink: 1, alignItems: "center", gap: indent.s },
  icon: { width: 28, height: 28 },
  itemTitle: { fontSize: 12, lineHeight: 16, textAlign: "center", color: color.TEXT },
})) satisfies StyleFactory;
