export const DELIVERY_SELECT = "Delivery/DELIVERY_SELECT";
export const DELIVERY_CLOSE = "Delivery/DELIVERY_CLOSE";
