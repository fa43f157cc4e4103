export { CardAuto, type CardAutoLabel, type CardAutoPhoto, type CardAutoProps } from "./CardAuto";
export { NotPublished } from "./photos";
