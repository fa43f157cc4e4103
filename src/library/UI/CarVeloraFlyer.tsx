import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Image } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

const listStatements = () => [
  `Все авто в этой подборке прошли проверку специалистами ${Platform.appName}`,
  "У каждого авто в подборке есть два отчета о его состоянии и характеристиках",
  "Проверено состояние кузова с указанием толщины ЛКП",
  "Проведен анализ технического состояния: кузов, двигатель, электрика, течи и запотевания",
];

/** Explains in a list of inspected cars what was inspected. */
export function CarVeloraFlyer() {
  const styles = useStyles(createStyles);
  return (
    <View accessibilityLabel="velora_flyer" style={styles.box}>
      <Image source={images.IMG_OPACITY_CAR2} style={styles.car} />
      <Text accessibilityLabel="velora_flyer_title" style={styles.title}>
        {`Прозрачная продажа авто от\u00a0${Platform.appName}`}
      </Text>
      {listStatements().map((statement, index) => (
        <View key={statement} style={styles.row}>
          <Image source={images.IC_CHECK_MARK} style={styles.mark} />
          <Text accessibilityLabel={`velora_flyer_option_${index}`} style={styles.statement}>
            {statement}
          </Text>
        </View>
      ))}
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  box: {
    marginHorizontal: indent.l,
    marginBottom: indent.l,
    padding: indent.l,
    borderRadius: borderRadius.xs,
    overflow: "hidden",
    backgroundColor: color.LIGHT_BLUE,
  },
  car: { position: "absolute", right: -97, bottom: 30 },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.MAIN },
  row: { flexDirection: "row", marginTop: indent.s },
  mark: { width: 16, height: 16, marginRight: indent.s },
  statement: {
    flex: 1,
    fontSize: fontSize.xs,
    lineHeight: lineHeight.xs,
    fontWeight: fontWeight.regular,
    color: color.TEXT,
  },
})) satisfies StyleFactory;
