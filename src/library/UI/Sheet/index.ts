export { Sheet, type SheetProps, SLIDE_MS } from "./Sheet";
export { pageShade, SheetLayer } from "./SheetLayer";
export { useFits } from "./useFits";
