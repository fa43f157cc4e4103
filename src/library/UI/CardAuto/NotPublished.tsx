import { images, useStyles } from "@/library/theme";
import { Image } from "../Image";
import { Separator } from "../Separator";
import { Text } from "../Text";
import { type KitViewProps, View } from "../View";
import { cardAutoStyles } from "./styles";

/** Covers the photo of a car that is no longer offered. */
export function NotPublished({ isShow, style, ...rest }: KitViewProps) {
  const styles = useStyles(cardAutoStyles);
  if (!isShow) return null;
  return (
    <View {...rest} style={[styles.notPublished, style]}>
      <Image source={images.IC_NOT_PUBLISHED} resizeMode="contain" style={styles.notPublishedIcon} />
      <Separator height="s" />
      <Text style={styles.notPublishedText}>
        Объявление снято с публикации. Попробуйте подобрать подходящее авто среди наших предложений.
      </Text>
    </View>
  );
}
