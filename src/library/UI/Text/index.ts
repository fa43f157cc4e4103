export { type KitTextProps, Text } from "./Text";
export { getTextWithBold } from "./withBold";
