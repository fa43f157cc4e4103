export { Grid, type GridProps } from "./Grid";
export { groupItems } from "./groupItems";
