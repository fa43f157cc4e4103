export { PlayButtonIcon, type PlayButtonIconProps } from "./PlayButtonIcon";
