import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { BadgeDot } from "@/library/UI/Badge";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

export interface MenuItemProps {
  name: string;
  /** In Russian; translated on render. */
  title: string;
  icon: ImageSource;
  /** There is something new behind it. */
  hasIndicator?: boolean;
  onAction(): unknown;
}

export function MenuItem({ name, title, icon, hasIndicator, onAction }: MenuItemProps) {
  const styles = useStyles(createStyles);
  return (
    <Button highlight accessibilityLabel={al("profile", name)} style={styles.row} onAction={() => onAction()}>
      <View>
        <Image isFast source={icon} color={styles.icon.color} style={styles.picture} />
        <BadgeDot isShow={hasIndicator} duration={200} style={styles.dot} />
      </View>
      <Text i18n numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      <Image source={images.IC_ARROW_RIGHT} style={styles.arrow} />
    </Button>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: indent.l,
    height: itemHeight.big,
    marginTop: 1,
    paddingHorizontal: indent.l,
  },
  icon: { color: color.PROFILE_MENU_ICON },
  picture: { width: 24, height: 24 },
  dot: { top: -2, right: -2 },
  title: { flex: 1, fontSize: fontSize.normal, fontWeight: fontWeight.regular, color: color.TEXT },
  arrow: { width: 8, height: 14 },
})) satisfies StyleFactory;
