import { createReducer } from "@/store/createReducer";
import { ORDER_INFO_OPEN, type OrderInfoSlice } from "./types";

export const orderInfo = createReducer<OrderInfoSlice>(
  {},
  { [ORDER_INFO_OPEN]: (_, { orderId, isBackRedirect }: OrderInfoSlice) => ({ orderId, isBackRedirect }) },
);
