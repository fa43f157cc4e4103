import { useState } from "react";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Slider } from "@/library/UI/Slider";
import { Text } from "@/library/UI/Text";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import { getPluralWord } from "@/library/Utils/numbers";
import { useActions } from "@/store/useActions";
import type { DeliveryBlock } from "../selectors/delivery";
import { BorderedContainer } from "./BorderedContainer";
import { useCardHost } from "./host";

interface DeliveryFormProps {
  title?: string;
  icon?: ImageSource;
  toolTip?: { text?: string; link?: string };
  blocks: readonly DeliveryBlock[];
}

type Values = Record<string, number>;

const unitOf = ({ unit = {} }: DeliveryBlock, value: number) => getPluralWord(value, unit[1], unit[2], unit[5]);

const readFirstValues = (blocks: readonly DeliveryBlock[]): Values =>
  Object.fromEntries(
    blocks.flatMap(({ type, field, init = 0 }) => (type === "SLIDER" && field ? [[field, init] as const] : [])),
  );

/** What the sliders say, with units. */
const describe = (blocks: readonly DeliveryBlock[], values: Values): Record<string, string> =>
  Object.fromEntries(
    blocks.flatMap((block) => {
      const { type, field = "" } = block;
      return type === "SLIDER" && field in values
        ? [[field, `${values[field]} ${unitOf(block, values[field])}`] as const]
        : [];
    }),
  );

/** Headings, facts, sliders and buttons in the order that the server sets. */
export function DeliveryForm({ title, icon, toolTip, blocks }: DeliveryFormProps) {
  const styles = useStyles(createStyles);
  const { infocar } = useActions();
  const [values, setValues] = useState(() => readFirstValues(blocks));
  return (
    <BorderedContainer accessibilityLabel={al("infocar", "autoDelivery")}>
      <View style={styles.header}>
        <Image isFast source={icon} resizeMode="contain" style={styles.icon} />
        <Text heading={2} i18n style={styles.title}>
          {title}
        </Text>
        <ToolTip {...toolTip} />
      </View>
      <View style={styles.blocks}>
        {blocks.map((block) => (
          <Block
            key={block.id}
            block={block}
            value={values[block.field ?? ""]}
            onChange={(field, value) => setValues((held) => ({ ...held, [field]: value }))}
            onPress={() =>
              void infocar.onOpenDelivery({ ...block, msgParams: describe(blocks, values), valueSlider: values })
            }
          />
        ))}
      </View>
    </BorderedContainer>
  );
}

interface BlockProps {
  block: DeliveryBlock;
  /** Of its slider. */
  value?: number;
  onChange(field: string, value: number): void;
  onPress(): void;
}

function Block({ block, value, onChange, onPress }: BlockProps) {
  const styles = useStyles(createStyles);
  const { CAR_INFO_BTN_REQUEST } = useThemeColors();
  const { holdScroll } = useCardHost();
  const { type, title = "", text, field = "", min = 0, max = 0, step = 1, hint } = block;
  switch (type) {
    case "TITLE":
      return (
        <Text i18n style={styles.heading}>
          {title}
        </Text>
      );
    case "INFO":
      return (
        <View style={styles.info}>
          <Image source={block.icon} style={styles.mark} />
          <View style={styles.facts}>
            {title ? <Text style={styles.caption}>{I.text(title)}</Text> : null}
            {text ? <Text style={styles.fact}>{I.text(text)}</Text> : null}
          </View>
        </View>
      );
    case "HINT":
      return (
        <Text i18n style={styles.paragraph}>
          {title}
        </Text>
      );
    case "SLIDER":
      return max > min ? (
        <Slider
          title={title}
          initValue={value}
          minimumValue={min}
          maximumValue={max}
          step={step || 1}
          symbol={unitOf(block, value ?? min)}
          plural={(bound) => unitOf(block, bound)}
          onValueChange={(next) => onChange(field, next)}
          onSwipeStart={() => holdScroll(true)}
          onSwipeCancel={() => holdScroll(false)}
        />
      ) : null;
    case "BUTTON":
      return (
        <View>
          <Button
            main
            text={title}
            color={CAR_INFO_BTN_REQUEST}
            accessibilityLabel={al("infocar", "autoDelivery", "button", block.id)}
            style={styles.button}
            textStyle={styles.buttonText}
            onAction={onPress}
          />
          {hint ? <Text style={styles.buttonHint}>{I.text(hint)}</Text> : null}
        </View>
      );
    default:
      return null;
  }
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  header: { flexDirection: "row", alignItems: "center" },
  icon: { width: 28, height: 28, marginRight: indent.s },
  title: { flex: 1, fontSize: 20, fontWeight: fontWeight.semibold, color: color.TEXT },
  blocks: { marginTop: indent.l, gap: indent.l },
  heading: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, color: color.TEXT },
  info: { flexDirection: "row", alignItems: "center" },
  mark: { width: 24, height: 24, marginRight: indent.m },
  facts: { flex: 1 },
  caption: { fontSize: fontSize.xs, color: color.TERTIARY_TEXT },
  fact: { color: color.TEXT },
  paragraph: { lineHeight: lineHeight.l, color: color.SECONDARY_TEXT },
  button: { height: itemHeight.little },
  buttonText: { fontSize: fontSize.s },
  buttonHint: { marginTop: indent.xs, fontSize: fontSize.xs, textAlign: "center", color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;
