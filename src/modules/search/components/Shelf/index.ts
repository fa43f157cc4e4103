export { Shelf } from "./Shelf";
export { useServices } from "./useServices";
