import { View } from "react-native";
import { Theme } from "@/library/theme";

/** How high the header is that floats over the card. */
export const headerHeight = (): number => {
  const { statusBarHeight = 0, topBarHeight = 0 } = Theme.theme.constants ?? {};
  return statusBarHeight + topBarHeight;
};

export const HeaderSpacerRow = () => <View style={{ height: headerHeight() }} />;
