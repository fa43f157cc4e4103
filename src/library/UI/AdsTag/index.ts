export { AdsTag, type AdsTagProps } from "./AdsTag";
