import { useStyles } from "@/library/theme";
import { Button } from "../Button";
import { tint } from "../givenColors";
import { Image } from "../Image";
import { Separator } from "../Separator";
import { Text } from "../Text";
import { View } from "../View";
import { builderStyles } from "./styles";
import type { SellFlyerBlock } from "./types";

export function Part({ block }: { block: SellFlyerBlock }) {
  const styles = useStyles(builderStyles);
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
