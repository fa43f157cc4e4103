import type { StyleProp, ViewStyle } from "react-native";
import { useStyles } from "@/library/theme";
import { Image, type ImageSource } from "../Image";
import { View } from "../View";
import { Part } from "./parts";
import { builderStyles } from "./styles";
import type { SellFlyerBlock } from "./types";

type IndentMap = Partial<Record<string, number>>;

export interface SellFlyerBuilderProps {
  blocks: readonly SellFlyerBlock[];
  backgroundImage?: ImageSource;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  /** Room around each kind of part; of two neighbours the larger one counts. */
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

/** A promotional card that is put together from parts. */
export function SellFlyerBuilder(props: SellFlyerBuilderProps) {
  const { blocks, backgroundImage, backgroundColor, style, indentMap = INDENTS } = props;
  const styles = useStyles(builderStyles);
  return (
    <View style={[styles.card, style, { backgroundColor }]}>
      {backgroundImage ? <Image isFast source={backgroundImage} style={styles.back} /> : null}
      {withGaps(blocks, indentMap).map((block, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a part is known by its place
        <Part key={index} block={block} />
      ))}
    </View>
  );
}
