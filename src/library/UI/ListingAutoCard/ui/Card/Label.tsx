import { useWindowDimensions, View } from "react-native";
import { al } from "@/library/al";
import { Theme, useStyles } from "@/library/theme";
import { Tag, type TagProps } from "../../../Tag";
import { cardStyles } from "./styles";

export function Label({ containerStyle, ...rest }: TagProps) {
  const styles = useStyles(cardStyles);
  return <Tag {...rest} containerStyle={[containerStyle, styles.label]} />;
}

interface LabelListProps {
  items: readonly (TagProps & { id: string | number })[];
  accessibilityLabel?: string;
}

export function LabelList({ items, accessibilityLabel }: LabelListProps) {
  const styles = useStyles(cardStyles);
  const { width } = useWindowDimensions();
  return (
    // It stands in a corner of photos that are as wide as the window, where nothing else holds a long label back.
    <View style={[styles.labels, { maxWidth: width - 2 * Theme.theme.simple.indent.s }]}>
      {items.map(({ id, ...label }) => (
        <Label key={id} accessibilityLabel={accessibilityLabel && al(accessibilityLabel, id)} {...label} />
      ))}
    </View>
  );
}
