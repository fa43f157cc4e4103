export { BlockSwitcher, type BlockSwitcherProps } from "./BlockSwitcher";
export { Blocks, type BlocksProps } from "./Blocks";
export { type BlockButton, type BlockInfo, BlockType } from "./types";
