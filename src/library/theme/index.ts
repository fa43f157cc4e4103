export type { ColorKey, ColorMap } from "./colorSets";
export { colors, setThemeType } from "./colors";
export { useStyles, useThemeColors } from "./hooks";
export { failureImages, type ImageKey, imageOf, images } from "./images";
export {
  type BarSizes,
  type NamedStyles,
  type StyleFactory,
  Theme,
  type ThemeRecord,
} from "./Theme";
export { textStyleCreator } from "./textStyleCreator";
export type { Tokens } from "./tokens";
