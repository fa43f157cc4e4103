export { infocarActions } from "./actions";
