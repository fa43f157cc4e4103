export { BlockSwitcher, type BlockSwitcherProps, Blocks, type BlocksProps } from "./Blocks";
export { type BlockButton, type BlockInfo, BlockType } from "./types";
