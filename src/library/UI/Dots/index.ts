export { Dots, type DotsProps } from "./Dots";
