export { Sheet, type SheetProps, SLIDE_MS } from "./Sheet";
export { useFits } from "./useFits";
