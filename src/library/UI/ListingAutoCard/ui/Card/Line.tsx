import { type StyleProp, StyleSheet, type TextStyle, View } from "react-native";
import { useSkeleton } from "../../../Skeleton";
import { type KitTextProps, Text } from "../../../Text";

interface LineProps extends KitTextProps {
  style?: StyleProp<TextStyle>;
}

/** One line of text that ends with dots where it is too long; while the list loads, a box of its length. */
export function Line(props: LineProps) {
  const { enabled } = useSkeleton();
  const text = <Text numberOfLines={1} ellipsizeMode="tail" {...props} skeleton={enabled} />;
  return enabled ? <View style={styles.box}>{text}</View> : text;
}

const styles = StyleSheet.create({ box: { flexDirection: "row" } });
