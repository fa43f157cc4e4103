import type { ReactNode } from "react";
import type { StyleProp, TextStyle } from "react-native";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { ToolTip, type ToolTipProps } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import { safeCall } from "@/library/Utils/timing";
import { BorderedContainer } from "./BorderedContainer";

interface SpecialFormsItem {
  /** The large figure. */
  title?: string;
  /** What it means. */
  value?: string;
}

interface SpecialFormsProps {
  title?: string;
  icon?: ImageSource;
  toolTip?: Pick<ToolTipProps, "text" | "link">;
  /** Drawn under the title. */
  renderBody?(): ReactNode;
  item1?: SpecialFormsItem & { titleStyle?: StyleProp<TextStyle> };
  item2?: SpecialFormsItem;
  /** Stands in for the figures when none of them has a value. */
  empty?: string;
  btnText?: string;
  onAction(): void;
  accessibilityLabel?: string;
  buttonAccessibilityLabel?: string;
}

/** All these buttons open one and the same chat. */
const PRESS_KEY = "Btn1";
const PRESS_MS = 2000;

/** A service offered with the car: what it is, what it costs, and a button to ask for it. */
export function SpecialForms({
  title,
  icon,
  toolTip,
  renderBody,
  item1 = {},
  item2 = {},
  empty,
  btnText,
  onAction,
  accessibilityLabel,
  buttonAccessibilityLabel,
}: SpecialFormsProps) {
  const styles = useStyles(createStyles);
  const { CAR_INFO_BTN_REQUEST } = useThemeColors();
  const titleStyle = [styles.itemTitle, !item1.value && styles.smallTitle];
  return (
    <BorderedContainer accessibilityLabel={accessibilityLabel}>
      <View style={styles.header}>
        {icon ? <Image source={icon} resizeMode="contain" style={styles.icon} /> : null}
        <Text heading={2} i18n style={styles.title}>
          {title}
        </Text>
        <ToolTip {...toolTip} />
      </View>
      {renderBody?.()}
      <View style={styles.items}>
        <Item {...item1} titleStyle={[titleStyle, item1.titleStyle]} />
        <Item {...item2} titleStyle={titleStyle} />
        {empty && !item1.value && !item2.value ? <Text style={styles.empty}>{I.text(empty)}</Text> : null}
      </View>
      <Button
        main
        text={btnText || "Обсудить с помощником"}
        color={CAR_INFO_BTN_REQUEST}
        accessibilityLabel={buttonAccessibilityLabel || al(accessibilityLabel, "button")}
        style={styles.button}
        textStyle={styles.buttonText}
        onAction={() => safeCall(PRESS_KEY, onAction, PRESS_MS)}
      />
    </BorderedContainer>
  );
}

function Item({ title, value, titleStyle }: SpecialFormsItem & { titleStyle: StyleProp<TextStyle> }) {
  const styles = useStyles(createStyles);
  if (!title) return null;
  return (
    <View style={styles.item}>
      <Text numberOfLines={2} style={titleStyle}>
        {title}
      </Text>
      {value ? <Text style={styles.itemValue}>{I.text(value)}</Text> : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  header: { flexDirection: "row", alignItems: "center" },
  icon: { width: 28, height: 28, marginRight: indent.s },
  title: { flex: 1, fontSize: 20, fontWeight: fontWeight.semibold, color: color.TEXT },
  items: { flexDirection: "row", gap: indent.l, paddingVertical: indent.l },
  item: { flex: 1, alignItems: "center" },
  itemTitle: {
    maxHeight: 48,
    fontSize: 20,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TEXT,
  },
  smallTitle: { fontSize: fontSize.m },
  itemValue: {
    fontSize: fontSize.xxs,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TERTIARY_TEXT,
  },
  empty: { flex: 1, fontSize: 17, lineHeight: lineHeight.l, color: color.TEXT, opacity: 0.8 },
  button: { height: itemHeight.little },
  buttonText: { fontSize: fontSize.s },
})) satisfies StyleFactory;
