export { SellFlyerBuilder, type SellFlyerBuilderProps } from "./SellFlyerBuilder";
export { type SellFlyerBlock, SellFlyerBlockType } from "./types";
