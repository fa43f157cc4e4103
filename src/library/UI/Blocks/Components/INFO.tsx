import { colors, images, useStyles } from "@/library/theme";
import { forDensity } from "@/platform/pictures";
import { tint } from "../../givenColors";
import { Image, type ImageSource } from "../../Image";
import { Markdown } from "../../Markdown";
import { Text } from "../../Text";
import { View } from "../../View";
import { blockStyles } from "../styles";
import { markdownOf } from "../textPosition";
import type { BlockInfo } from "../types";

const { ROUBLE } = forDensity({ ROUBLE: require("@/assets/source/blocks/rouble.png") });

const DRAWN_SYMBOLS = new Map<string, ImageSource | undefined>([
  ["✓", images.IC_CHECK_MARK],
  ["₽", ROUBLE],
]);

/** Editors of the texts can't type this one. */
const withSmiley = (text?: string | null): string => (text ?? "").replace(";)", "😉");

function Badge({ symbol }: { symbol: string }) {
  const styles = useStyles(blockStyles);
  const picture = DRAWN_SYMBOLS.get(symbol);
  if (picture) {
    return (
      <View style={styles.badge}>
        <Image source={picture} resizeMode="contain" color={colors.ICON_OK} style={styles.badgePicture} />
      </View>
    );
  }
  return (
    <View style={[styles.badge, styles.filledBadge]}>
      <Text style={styles.badgeText}>{symbol}</Text>
    </View>
  );
}

export function INFO(props: BlockInfo) {
  const { icon, symbol, background, position, titleColor, textColor, containerStyle } = props;
  const styles = useStyles(blockStyles);
  const title = withSmiley(props.title);
  const text = withSmiley(props.text);
  return (
    <View style={[styles.info, background ? [styles.infoCard, { backgroundColor: background }] : null, containerStyle]}>
      {icon ? <Image isFast source={icon} resizeMode="contain" style={styles.infoIcon} /> : null}
      {symbol ? <Badge symbol={symbol} /> : null}
      <View style={styles.infoBody}>
        {title ? <Markdown style={markdownOf([styles.infoTitle, tint(titleColor)], position)}>{title}</Markdown> : null}
        {text ? (
          <View style={[styles.infoText, title ? styles.belowTitle : undefined]}>
            <Markdown style={markdownOf([styles.smallText, tint(textColor)], position)}>{text}</Markdown>
          </View>
        ) : null}
      </View>
    </View>
  );
}
