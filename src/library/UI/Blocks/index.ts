export { BlockSwitcher, Blocks, type BlocksProps } from "./Blocks";
export { type BlockButton, type BlockInfo, BlockType } from "./types";
