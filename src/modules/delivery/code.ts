export { deliveryActions } from "./actions";
export { DeliveryScreen } from "./DeliveryScreen";
