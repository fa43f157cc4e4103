import { View } from "react-native";
import { colors, useStyles } from "@/library/theme";
import { Label } from "./Card/Label";
import { cardStyles } from "./Card/styles";

/** Veils the card of a car that has been taken off sale; the label stands in the middle of the photos. */
export function NotPublished({ labelContainerHeight }: { labelContainerHeight: number }) {
  const styles = useStyles(cardStyles);
  return (
    <View style={styles.veil}>
      <View style={[styles.veilLabel, { height: labelContainerHeight }]}>
        <Label text="Снято с публикации" backgroundColor={colors.DARK_MEDIUM} />
      </View>
    </View>
  );
}
