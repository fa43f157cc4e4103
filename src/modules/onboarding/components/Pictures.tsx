import { Animated, useWindowDimensions, View } from "react-native";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { slides } from "../slides";

/** They stand in the opposite order, and move against the texts. */
export function Pictures({ offset, width }: { offset: Animated.Value; width: number }) {
  const styles = useStyles(createStyles);
  const { height } = useWindowDimensions();
  const pictureHeight = height / (isLarge() ? 2.5 : 3);
  const row = { width: slides.length * width, left: (1 - slides.length) * width };
  return (
    <Animated.View style={[styles.row, row, { transform: [{ translateX: offset }] }]}>
      {[...slides].reverse().map(({ id, picture }) => (
        <View key={id} style={[styles.cell, { width }]}>
          <Image source={picture} resizeMode="contain" style={{ width, height: pictureHeight }} />
        </View>
      ))}
    </Animated.View>
  );
}

const isLarge = () => Theme.getDiagonal() > 4.7;

const createStyles = (() => ({
  row: { position: "absolute", top: isLarge() ? 80 : 56, flexDirection: "row", pointerEvents: "none" },
  cell: { alignItems: "center" },
})) satisfies StyleFactory;
