import { memo, useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import { images, type StyleFactory, type ThemeRecord, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Button } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";
import { useContentWidth } from "./useContentWidth";
import { View } from "./View";

interface CarSelectionFlyerProps {
  onAction?(): void;
  /** As wide as its parent, and with fewer points. */
  small?: boolean;
  /** Only with `small`. */
  onLayout?(event: LayoutChangeEvent): void;
}

const HEIGHT_OF_WIDTH = 216 / 343;

const TASKS = {
  text: "Найдем авто под ваши задачи:\nдля работы, загородных поездок и т.п.",
  bold: "авто под ваши задачи:",
};
const WISHES = {
  text: "Учтем ваши пожелания к ликвидности\nи стоимости обслуживания",
  bold: "к ликвидности\nи стоимости обслуживания",
};
const PRICE = { text: "Проведем переговоры с продавцом\nи попробуем договориться о цене", bold: "о цене" };

/** Offers help in choosing a car. The whole card is one button. */
export const CarSelectionFlyer = memo(({ onAction, small = false, onLayout }: CarSelectionFlyerProps) => {
  const width = useContentWidth();
  const [heightCard, setHeightCard] = useState(0);
  const styles = useStyles(small ? createSmallStyles : createFullStyles);

  const content = (
    <Button scale containerStyle={styles.fill} style={styles.card} onAction={onAction}>
      <Image source={images.IMG_OPACITY_CAR2} style={styles.car} />
      <Text style={styles.title}>Помощь в выборе авто</Text>
      <Text style={styles.subtitle}>{`Спецпредложение от ${Platform.appName}!`}</Text>
      {(small ? [TASKS, PRICE] : [TASKS, WISHES, PRICE]).map(({ text, bold }) => (
        <View key={bold} style={styles.row}>
          <Image source={images.IC_CHECK_MARK} style={styles.mark} />
          <Text boldText={[bold]} styleBold={styles.bold} style={styles.text}>
            {text}
          </Text>
        </View>
      ))}
      <View style={styles.space} />
      <View style={styles.pill}>
        <Text style={styles.pillText}>Связаться с менеджером</Text>
      </View>
    </Button>
  );
  if (!small) return <View style={[styles.box, { width }]}>{content}</View>;
  return (
    <View
      style={{ height: heightCard }}
      onLayout={(event) => {
        // Only the first width is used: lists don't expect rows to grow later.
        if (!heightCard) setHeightCard(event.nativeEvent.layout.width * HEIGHT_OF_WIDTH);
        onLayout?.(event);
      }}
    >
      {heightCard ? content : null}
    </View>
  );
});

interface Sizes {
  title: number;
  text: number;
  belowRow: number;
}

const look = ({ color, simple: { borderRadius, fontSize, fontWeight, indent } }: ThemeRecord, sizes: Sizes) =>
  ({
    // On a narrow screen the texts take more lines.
    box: { minHeight: 258, marginLeft: indent.l, marginBottom: indent.xl },
    fill: { flexGrow: 1 },
    card: {
      flexGrow: 1,
      padding: indent.l,
      alignItems: "flex-start",
      overflow: "hidden",
      borderRadius: borderRadius.xs,
      backgroundColor: color.LIGHT_BLUE,
    },
    car: { position: "absolute", right: -97, bottom: 70 },
    title: { fontSize: sizes.title, fontWeight: fontWeight.semibold, color: color.LIGHT_NAVY_BLUE },
    row: { flexDirection: "row", alignItems: "center", marginBottom: sizes.belowRow },
    mark: { width: 16, height: 16, marginRight: indent.s },
    text: { flexShrink: 1, fontSize: sizes.text, color: color.DARK },
    bold: { fontSize: sizes.text, fontWeight: fontWeight.semibold, color: color.DARK },
    space: { flex: 1 },
    pill: {
      height: 32,
      justifyContent: "center",
      paddingHorizontal: 20,
      borderRadius: 20,
      backgroundColor: color.LIGHT_NAVY_BLUE,
    },
    pillText: { fontSize: fontSize.s, color: color.WHITE },
  }) as const;

const createFullStyles = ((theme, { screenSize }) => {
  const isLarge = screenSize > 4;
  const styles = look(theme, { title: 19, text: isLarge ? 14 : 12, belowRow: isLarge ? 8 : 6 });
  return {
    ...styles,
    subtitle: { marginBottom: theme.simple.indent.l, fontSize: theme.simple.fontSize.xs, color: theme.color.DARK_80 },
    pill: { ...styles.pill, marginTop: 10 },
  };
}) satisfies StyleFactory;

const createSmallStyles = ((theme, { screenSize }) => {
  const isLarge = screenSize > 4;
  const styles = look(theme, { title: isLarge ? 19 : 14, text: isLarge ? 12 : 10, belowRow: isLarge ? 8 : 6 });
  return {
    ...styles,
    subtitle: { marginBottom: 6, fontSize: isLarge ? 11 : 9, color: theme.color.DARK, opacity: 0.6 },
    pill: { ...styles.pill, marginTop: 6 },
  };
}) satisfies StyleFactory;
