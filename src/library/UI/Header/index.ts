export { Header, type HeaderProps } from "./Header";
export type { HeaderItem } from "./types";
