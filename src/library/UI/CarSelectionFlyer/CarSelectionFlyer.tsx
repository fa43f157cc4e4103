import { memo, useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import { images } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Button } from "../Button";
import { Image } from "../Image";
import { Text } from "../Text";
import { useContentWidth } from "../useContentWidth";
import { useKitStyles } from "../useKitStyles";
import { View } from "../View";
import { fullStyles, smallStyles } from "./styles";

export interface CarSelectionFlyerProps {
  onAction?(): void;
  /** As wide as its place, and with fewer points. */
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

/** Offers help in choosing a car; all of it is one button. */
export const CarSelectionFlyer = memo(({ onAction, small = false, onLayout }: CarSelectionFlyerProps) => {
  const width = useContentWidth();
  const [heightCard, setHeightCard] = useState(0);
  const styles = useKitStyles(small ? smallStyles : fullStyles);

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
        // The first width counts: a list doesn't expect its rows to grow later.
        if (!heightCard) setHeightCard(event.nativeEvent.layout.width * HEIGHT_OF_WIDTH);
        onLayout?.(event);
      }}
    >
      {heightCard ? content : null}
    </View>
  );
});
