export { CardAuto, type CardAutoLabel, type CardAutoPhoto, type CardAutoProps } from "./CardAuto";
