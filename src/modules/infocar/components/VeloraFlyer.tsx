import { useState } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { LinearGradient, RIGHTWARDS } from "@/library/UI/LinearGradient";
import { SimpleModal } from "@/library/UI/SimpleModal";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";

const POINTS = [
  "Состояние салона, подробные фотографии",
  "Анализ технического состояния: кузов, двигатель, электрика",
  "Юридическая чистота, история обслуживания и продаж",
  "Информация о ДТП и ремонтах",
];

/** Marks a car of the marketplace itself, and tells on a press what was checked. */
export function VeloraFlyer({ onGetReports }: { onGetReports(): void }) {
  const styles = useStyles(createStyles);
  const [isShow, setShow] = useState(false);
  const title = `Проверено ${Platform.appName}`;
  return (
    <>
      <Button
        scale
        accessibilityLabel="check_kavo_expert_open_modal"
        containerStyle={styles.place}
        style={styles.strip}
        onAction={() => setShow(true)}
      >
        <LinearGradient colors={[BLUE, GREEN]} {...RIGHTWARDS} style={styles.gradient} />
        <Text i18n style={styles.name}>
          {" Автомобиль от Велора"}
        </Text>
      </Button>
      <SimpleModal aria-label={title} isShow={isShow} handleCloseModal={() => setShow(false)}>
        <View style={styles.sheet}>
          <Text heading={2} accessibilityLabel="check_kavo_expert_title" style={styles.title}>
            {title}
          </Text>
          {POINTS.map((point, index) => (
            <View key={point} style={styles.point}>
              <Image source={images.IC_CHECK_MARK} style={styles.mark} />
              <Text i18n accessibilityLabel={`check_kavo_expert_point_${index}`} style={styles.pointText}>
                {point}
              </Text>
            </View>
          ))}
          <Button
            main
            text="Узнать подробнее"
            accessibilityLabel="check_kavo_expert_button"
            containerStyle={styles.button}
            onAction={() => {
              setShow(false);
              onGetReports();
            }}
          />
        </View>
      </SimpleModal>
    </>
  );
}

const BLUE = "#3347A3";
const GREEN = "#08F1B8";

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  place: { marginTop: indent.l, marginHorizontal: indent.l },
  strip: {
    height: 40,
    justifyContent: "center",
    paddingHorizontal: indent.m,
    borderRadius: borderRadius.l,
    overflow: "hidden",
    backgroundColor: BLUE,
  },
  // The text stands on the plain colour.
  gradient: { position: "absolute", top: 0, right: 0, bottom: 0, left: "44.65%" },
  name: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.WHITE },
  sheet: { paddingHorizontal: indent.l },
  title: {
    marginBottom: indent.s,
    fontSize: fontSize.xl,
    lineHeight: lineHeight.xl,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  point: { flexDirection: "row", marginTop: indent.m },
  mark: { width: 20, height: 20, marginRight: indent.m },
  pointText: { flex: 1, fontSize: fontSize.m, lineHeight: lineHeight.m, color: color.TEXT },
  button: { marginTop: indent.xl },
})) satisfies StyleFactory;
