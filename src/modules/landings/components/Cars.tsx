import { View } from "react-native";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import type { Brand } from "../brands";
import type { Model } from "../content";

interface CarsProps {
  title: string;
  list: readonly Model[];
  /** What the brand's figures mean. */
  details: Brand["details"];
  onPressButton(model: string): void;
}

/** The models that can be ordered. */
export function Cars({ title, list, details, onPressButton }: CarsProps) {
  const styles = useStyles(createStyles);
  const { BLUE_BTN_SIMPLE: blue } = useThemeColors();
  return (
    <View style={styles.cars}>
      <Text heading={2} style={styles.title}>
        {title}
      </Text>
      {list.map((model, index) => (
        <View key={model.id ?? `model ${index}`} style={styles.car}>
          {model.images ? <CarImagesList name={model.name} images={model.images} /> : null}
          <CarDetails model={model} details={details} />
          <Button
            around
            text={model.button}
            color={blue}
            style={styles.button}
            onAction={() => onPressButton(model.name)}
          />
        </View>
      ))}
    </View>
  );
}

function CarImagesList({ name, images }: { name: string; images: readonly string[] }) {
  const styles = useStyles(createStyles);
  return (
    <ScrollView horizontal focusable role="group" aria-label={`Фото ${name}`} contentContainerStyle={styles.photos}>
      {images.map((image, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a photo may come twice
        <Image key={index} isFast source={image} resizeMode="cover" style={styles.photo} />
      ))}
    </ScrollView>
  );
}

function CarDetails({ model, details }: { model: Model } & Pick<CarsProps, "details">) {
  const styles = useStyles(createStyles);
  const { name, price, colors = [], details: figures = [] } = model;
  return (
    <View style={styles.details}>
      <Text heading={3} style={styles.name}>
        {name}
      </Text>
      <View style={styles.row}>
        {price === undefined ? null : (
          <Text style={styles.from}>
            от <Text style={styles.price}>{`${formatNumber(price)}${NO_BREAK_SPACE}₽`}</Text>
          </Text>
        )}
        <View style={styles.colors}>
          {colors.map((color) => (
            <View key={color} style={[styles.color, { backgroundColor: color }]} />
          ))}
        </View>
      </View>
      <View style={styles.row}>
        {figures.map((figure) => {
          const known = details[figure.name];
          return (
            <View key={figure.name} style={styles.figure}>
              {known ? <Image source={known.icon} resizeMode="contain" style={styles.icon} /> : null}
              <Text style={styles.value}>{known ? `${figure.value} ${known.unit}` : figure.value}</Text>
            </View>
          );
        })}
      </View>
    </View>
  );
}

const SWATCH = 12;

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  cars: { gap: indent.l },
  title: {
    marginHorizontal: indent.l,
    fontSize: fontSize.xl,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  car: { gap: indent.m, marginBottom: indent.l },
  photos: { gap: indent.s, paddingHorizontal: indent.l },
  photo: {
    width: 316,
    height: 200,
    borderWidth: border.normal,
    borderColor: color.PALE_GRAY,
    borderRadius: borderRadius.normal,
  },
  details: { gap: indent.s, marginHorizontal: indent.l },
  name: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", justifyContent: "space-between", gap: indent.s },
  from: { fontSize: fontSize.m, fontWeight: fontWeight.bold, color: color.TEXT },
  price: { fontSize: fontSize.l, fontWeight: fontWeight.bold, color: color.TEXT },
  colors: { flexDirection: "row", gap: indent.xs },
  color: {
    width: SWATCH,
    height: SWATCH,
    borderWidth: border.normal,
    borderColor: color.PALE_GRAY,
    borderRadius: SWATCH / 2,
  },
  figure: { flexDirection: "row", alignItems: "center", gap: indent.xs },
  icon: { width: 24, height: 24 },
  value: { fontSize: fontSize.s, color: color.TEXT },
  button: { marginHorizontal: indent.l, borderRadius: 24 },
})) satisfies StyleFactory;
