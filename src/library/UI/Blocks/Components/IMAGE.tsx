import { Image } from "../../Image";
import { useKitStyles } from "../../useKitStyles";
import { View } from "../../View";
import { blockStyles } from "../styles";
import type { BlockInfo } from "../types";

export function IMAGE({ uri }: BlockInfo) {
  const styles = useKitStyles(blockStyles);
  return (
    <View style={[styles.image, styles.remoteImage]}>
      {uri ? <Image isFast source={uri} resizeMode="contain" style={styles.picture} /> : null}
    </View>
  );
}
