import { type StyleProp, type TextStyle, View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { useSkeleton } from "../../../Skeleton";
import { type KitTextProps, Text } from "../../../Text";

interface LineProps extends KitTextProps {
  style?: StyleProp<TextStyle>;
}

/** One line of text that ends with dots where it is too long; while the list loads, a box of its length. */
export function Line(props: LineProps) {
  const styles = useStyles(createStyles);
  const { enabled } = useSkeleton();
  const text = <Text numberOfLines={1} ellipsizeMode="tail" {...props} skeleton={enabled} />;
  return enabled ? <View style={styles.box}>{text}</View> : text;
}

const createStyles = (() => ({ box: { flexDirection: "row" } })) satisfies StyleFactory;
