import { useStyles } from "@/library/theme";
import { Image } from "../../Image";
import { View } from "../../View";
import { blockStyles } from "../styles";
import type { BlockInfo } from "../types";

export function IMAGE({ uri }: BlockInfo) {
  const styles = useStyles(blockStyles);
  return (
    <View style={[styles.image, styles.remoteImage]}>
      {uri ? <Image isFast source={uri} resizeMode="contain" style={styles.picture} /> : null}
    </View>
  );
}
