import { useWindowDimensions } from "react-native";
import { Theme } from "@/library/theme";

/** The width of a screen without its side margins. */
export const useContentWidth = (): number => useWindowDimensions().width - 2 * Theme.theme.simple.indent.l;
