export { sellAutoActions } from "./actions";
export { SellAutoScreen } from "./SellAutoScreen";
