import { useWindowDimensions, View, type ViewStyle } from "react-native";
import { Theme } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { FirstScreen } from "@/services/FirstScreen";
import { slides } from "../slides";

const isLarge = () => Theme.getDiagonal() > 4.7;

/** The row that holds them. */
export const picturesStyle = (width: number): ViewStyle => ({
  position: "absolute",
  top: isLarge() ? 80 : 56,
  left: (1 - slides.length) * width,
  width: slides.length * width,
  flexDirection: "row",
  pointerEvents: "none",
});

/** They stand in the opposite order, and move against the texts. */
export function Pictures({ width }: { width: number }) {
  const { height } = useWindowDimensions();
  // A phone on its side, in a browser, has no room for them above the texts.
  const look = { width, height: height / (isLarge() ? 2.5 : 3), opacity: width > height ? 0 : 1 };
  return [...slides].reverse().map(({ id, picture }) => (
    <View key={id} style={{ width, alignItems: "center" }}>
      <Image
        source={picture}
        resizeMode="contain"
        style={look}
        onLoad={id === slides[0]?.id ? FirstScreen.covered.reach : undefined}
      />
    </View>
  ));
}
