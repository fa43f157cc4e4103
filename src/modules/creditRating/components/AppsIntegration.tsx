import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { IconsSVG, Svg } from "@/library/UI/Svg";
import { View } from "@/library/UI/View";

/** Two apps that exchange what they know. */
export function AppsIntegration({ integrationWithApp }: { integrationWithApp?: "kavoOnline" }) {
  const styles = useStyles(createStyles);
  const other = integrationWithApp === "kavoOnline" ? images.IC_KAVO_ONLINE : undefined;
  return (
    <View style={styles.row}>
      <Image source={images.IC_VELORA} resizeMode="contain" style={styles.logo} />
      <Svg source={IconsSVG.IC_TRANSFER} style={styles.arrows} />
      <Image source={other} resizeMode="contain" style={styles.logo} />
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  row: { flexDirection: "row", alignItems: "center" },
  logo: { width: 40, height: 40 },
  arrows: { marginHorizontal: indent.m },
})) satisfies StyleFactory;
