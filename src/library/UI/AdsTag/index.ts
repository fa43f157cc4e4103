export { AdsTag, type AdsTagProps, type Advertisement } from "./AdsTag";
