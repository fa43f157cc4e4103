export const ORDER_INFO_OPEN = "OrderInfo/ORDER_INFO_OPEN";
export const ORDER_INFO_CLOSE = "OrderInfo/ORDER_INFO_CLOSE";
export const ORDER_INFO_OPEN_KAVO_ID = "OrderInfo/ORDER_INFO_OPEN_KAVO_ID";
export const ORDER_INFO_LOAD_LEGAL_TEXTS = "OrderInfo/ORDER_INFO_LOAD_LEGAL_TEXTS";
export const ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS = "OrderInfo/ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS";
export const ORDER_INFO_LOAD_LEGAL_TEXTS_FAILED = "OrderInfo/ORDER_INFO_LOAD_LEGAL_TEXTS_FAILED";

export interface OrderInfoSlice {
  orderId?: string;
  isBackRedirect?: boolean;
}
