import { useStyles } from "@/library/theme";
import { tint } from "../../../givenColors";
import { Image } from "../../../Image";
import { Text } from "../../../Text";
import { View } from "../../../View";
import { Card } from "../../Card";
import type { BannerProps } from "../../types";
import { type3Styles } from "./styles";

export function Type3(props: BannerProps) {
  const { title, mainText, btnText, image, titleColor, mainTextColor } = props;
  const styles = useStyles(type3Styles);
  return (
    <Card {...props} style={[styles.card, props.style]}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={[styles.title, tint(titleColor)]}>{title}</Text>
          {mainText ? <Text style={[styles.mainText, tint(mainTextColor)]}>{mainText}</Text> : null}
        </View>
        {image ? <Image isFast source={image} resizeMode="contain" style={styles.picture} /> : null}
      </View>
      {btnText ? (
        <View style={styles.button}>
          <Text numberOfLines={1} ellipsizeMode="tail" style={styles.buttonText}>
            {btnText}
          </Text>
        </View>
      ) : null}
    </Card>
  );
}
