export { SliderControl, type SliderControlProps, THUMB } from "./SliderControl";
