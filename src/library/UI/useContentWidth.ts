import { useWindowDimensions } from "react-native";
import { Theme } from "@/library/theme";

/** The width that the margins at both sides of a screen leave. */
export const useContentWidth = (): number => useWindowDimensions().width - 2 * Theme.theme.simple.indent.l;
