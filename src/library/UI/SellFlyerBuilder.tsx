import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { tint } from "./givenColors";
import { Image, type ImageSource } from "./Image";
import { type Gap, Separator } from "./Separator";
import { Text } from "./Text";
import { View } from "./View";

export const SellFlyerBlockType = {
  Button: "button",
  Title: "title",
  ListItem: "listItem",
  Caption: "caption",
  Separator: "separator",
} as const;

interface Line {
  text: string;
  color?: string;
}

/** One part of a flyer, from top to bottom. */
export type SellFlyerBlock =
  | { type: "button"; text: string; onAction?(): void }
  | ({ type: "title" | "caption" } & Line)
  | ({ type: "listItem"; image?: ImageSource } & Line)
  | { type: "separator"; height?: Gap };

type IndentMap = Partial<Record<string, number>>;

export interface SellFlyerBuilderProps {
  blocks: readonly SellFlyerBlock[];
  backgroundImage?: ImageSource;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  /** Margin around each kind of part; between two parts the larger one counts. */
  indentMap?: IndentMap;
}

const INDENTS: IndentMap = { button: 8, title: 8, caption: 8, listItem: 0, separator: 0 };

function withGaps(blocks: readonly SellFlyerBlock[], indents: IndentMap): SellFlyerBlock[] {
  const room = ({ type }: SellFlyerBlock) => indents[type] ?? Number.NaN;
  return blocks.flatMap((block, index) => {
    const next = blocks[index + 1];
    return next ? [block, { type: "separator", height: Math.max(room(block), room(next)) || 0 }] : [block];
  });
}

/** A promotional card built from parts. */
export function SellFlyerBuilder(props: SellFlyerBuilderProps) {
  const { blocks, backgroundImage, backgroundColor, style, indentMap = INDENTS } = props;
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.card, style, { backgroundColor }]}>
      {backgroundImage ? <Image isFast source={backgroundImage} style={styles.back} /> : null}
      {withGaps(blocks, indentMap).map((block, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
        <Part key={index} block={block} />
      ))}
    </View>
  );
}

export function Part({ block }: { block: SellFlyerBlock }) {
  const styles = useStyles(createStyles);
  switch (block.type) {
    case "button":
      return (
        <View style={styles.row}>
          <Button
            fullScale
            text={block.text}
            textStyle={styles.buttonText}
            style={styles.button}
            onAction={block.onAction}
          />
        </View>
      );
    case "title":
      return <Text style={[styles.title, tint(block.color)]}>{block.text}</Text>;
    case "caption":
      return <Text style={[styles.caption, tint(block.color)]}>{block.text}</Text>;
    case "listItem":
      return (
        <View style={[styles.row, styles.item]}>
          <Image isFast source={block.image} resizeMode="contain" style={styles.icon} />
          <Text style={[styles.caption, styles.itemText, tint(block.color)]}>{block.text}</Text>
        </View>
      );
    case "separator":
      return <Separator height={block.height} />;
    default:
      return null;
  }
}

const createStyles = (({ color, view, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  card: { padding: indent.l, borderRadius: borderRadius.xs, overflow: "hidden" },
  back: view.filledPicture,
  row: { flexDirection: "row" },
  item: { alignItems: "center" },
  icon: { width: 20, height: 20, marginRight: indent.xxs },
  itemText: { flexShrink: 1 },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.WHITE },
  caption: { fontSize: fontSize.xs, lineHeight: lineHeight.xs, color: color.WHITE },
  button: { height: 24, paddingHorizontal: 20 },
  buttonText: { fontSize: fontSize.s, lineHeight: lineHeight.s, fontWeight: fontWeight.regular, color: color.WHITE },
})) satisfies StyleFactory;
