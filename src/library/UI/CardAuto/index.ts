export { CardAuto } from "./CardAuto";
export type { CardAutoLabel, CardAutoPhoto, CardAutoProps } from "./types";
