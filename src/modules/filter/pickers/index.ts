export { BrandListScreen } from "./BrandListScreen";
export { GenerationsScreen } from "./GenerationsScreen";
export { GeoScreen } from "./GeoScreen";
export { ModelsScreen } from "./ModelsScreen";
export { OptionScreen } from "./OptionScreen";
export { Picker } from "./Picker";
