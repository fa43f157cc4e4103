import { useStyles } from "@/library/theme";
import { ground } from "../../givenColors";
import { Image } from "../../Image";
import { Markdown } from "../../Markdown";
import { View } from "../../View";
import { blockStyles } from "../styles";
import type { BlockInfo } from "../types";

export function Banner({ title, text, icon, backgroundColor, backgroundImage }: BlockInfo) {
  const styles = useStyles(blockStyles);
  return (
    <View>
      {backgroundImage ? <Image isFast isFade source={backgroundImage} style={styles.bannerBack} /> : null}
      <View style={[styles.banner, ground(backgroundColor)]}>
        {icon ? <Image isFast source={icon} resizeMode="contain" style={styles.bannerIcon} /> : null}
        <View style={styles.bannerTexts}>
          <Markdown>{title}</Markdown>
          <Markdown>{text}</Markdown>
        </View>
      </View>
    </View>
  );
}
