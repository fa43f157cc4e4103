export { orderInfoActions } from "./actions";
export { OrderInfoScreen } from "./OrderInfoScreen";
