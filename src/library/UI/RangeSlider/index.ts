export { type Range, RangeSlider, type RangeSliderHandle, type RangeSliderProps } from "./RangeSlider";
