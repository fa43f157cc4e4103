import { useState } from "react";
import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { checkboxRole } from "@/platform/accessibility";
import { Button } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";

interface CheckerElement {
  value?: string | number;
  label: string;
  price?: number;
}

export interface CheckerGroupProps {
  elements: readonly CheckerElement[];
  /** Only read on mount. */
  initialValue?: CheckerElement["value"];
  /** Called with the value, or with a record that holds it under the field's name. */
  onChange?(change: CheckerElement["value"] | Record<string, CheckerElement["value"]>): void;
  field?: string;
  /** False: the label stands before its circle. */
  titleRight?: boolean;
}

const priceText = (price?: number) => (price ? `${formatNumber(price, " ")}${NO_BREAK_SPACE}₽` : "");

/** Options with their prices, one of them selected. */
export function CheckerGroup({ elements, initialValue, onChange, field, titleRight = true }: CheckerGroupProps) {
  const styles = useStyles(createStyles);
  const [chosen, setChosen] = useState(initialValue);
  const choose = (value: CheckerElement["value"]) => {
    if (!value || value === chosen) return;
    setChosen(value);
    onChange?.(field ? { [field]: value } : value);
  };
  return (
    <View role="radiogroup">
      {elements.map(({ value, label, price }) => {
        const isChosen = value === chosen;
        const title = <Text style={styles.label}>{label}</Text>;
        return (
          <View key={value} style={styles.row}>
            <Button
              {...checkboxRole(isChosen, "radio")}
              aria-label={label}
              style={styles.press}
              onAction={() => choose(value)}
            >
              {titleRight ? null : title}
              <View style={[styles.circle, isChosen ? styles.chosen : styles.ring]}>
                {isChosen ? <Image source={images.IC_OK} color={styles.ok.color} style={styles.icon} /> : null}
              </View>
              {titleRight ? title : null}
            </Button>
            <Text style={styles.price}>{priceText(price)} </Text>
          </View>
        );
      })}
    </View>
  );
}

const createStyles = (({ color, simple: { border, fontSize, fontWeight, indent } }) => ({
  row: { flexDirection: "row", alignItems: "center" },
  press: { flex: 1, flexDirection: "row", alignItems: "center", gap: indent.s, paddingVertical: indent.m },
  circle: { width: 20, height: 20, borderRadius: 10, alignItems: "center", justifyContent: "center" },
  chosen: { backgroundColor: color.MAIN },
  ring: { borderWidth: border.normal, borderColor: color.ICON },
  icon: { width: 10, height: 10 },
  ok: { color: color.WHITE },
  label: { flex: 1, fontSize: fontSize.normal, color: color.TEXT },
  price: { marginLeft: indent.s, fontSize: fontSize.normal, fontWeight: fontWeight.semibold, color: color.TEXT },
})) satisfies StyleFactory;
