export { CardAuto, type CardAutoLabel, type CardAutoProps } from "./CardAuto";
export { NotPublished } from "./photos";
