export { SHELF_HEIGHT } from "./constants";
export { Shelf } from "./Shelf";
export { useServices } from "./useServices";
