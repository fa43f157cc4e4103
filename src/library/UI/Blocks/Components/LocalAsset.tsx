import type { ImageStyle, StyleProp } from "react-native";
import { useStyles } from "@/library/theme";
import { Image, type ImageSource } from "../../Image";
import { View } from "../../View";
import { blockStyles } from "../styles";

export function LocalAsset({ source, style }: { source?: ImageSource; style?: StyleProp<ImageStyle> }) {
  const styles = useStyles(blockStyles);
  return (
    <View style={styles.image}>
      {source ? <Image isFast source={source} resizeMode="contain" style={[styles.picture, style]} /> : null}
    </View>
  );
}
