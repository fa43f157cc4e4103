import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FadeImage } from "@/library/UI/FadeImage";

/** What a message says of a picture is an address, or it isn't shown. Picked files have one, too. */
const addressOf = (uri?: string) => (uri?.includes("://") ? uri.trim() : undefined);

/** A picture of a message, on a plain ground until it is there. */
export function Picture({ uri, style }: { uri?: string; style: StyleProp<ViewStyle> }) {
  const styles = useStyles(createStyles);
  const address = addressOf(uri);
  const { width, height } = StyleSheet.flatten(style);
  if (!address) return <View style={[styles.ground, style]} />;
  return <FadeImage source={{ uri: address }} style={{ width, height }} contentContainerStyle={style} />;
}

const createStyles = (({ color }) => ({ ground: { backgroundColor: color.IMAGE_DUMMY } })) satisfies StyleFactory;
