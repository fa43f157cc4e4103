import type { Id, RequestAnswer } from "@/api";
import type { SignInRequest } from "@/modules/kavoid/types";
import type { DictionariesSlice } from "@/store/slices";

export const ORDER_INFO_OPEN = "OrderInfo/ORDER_INFO_OPEN";
export const ORDER_INFO_CLOSE = "OrderInfo/ORDER_INFO_CLOSE";
export const ORDER_INFO_OPEN_KAVO_ID = "OrderInfo/ORDER_INFO_OPEN_KAVO_ID";
export const ORDER_INFO_LOAD_LEGAL_TEXTS = "OrderInfo/ORDER_INFO_LOAD_LEGAL_TEXTS";
export const ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS = "OrderInfo/ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS";
export const ORDER_INFO_LOAD_LEGAL_TEXTS_FAILED = "OrderInfo/ORDER_INFO_LOAD_LEGAL_TEXTS_FAILED";

declare module "@/store/payloads" {
  interface Payloads {
    [ORDER_INFO_OPEN]: OrderInfoSlice;
    [ORDER_INFO_CLOSE]: undefined;
    [ORDER_INFO_OPEN_KAVO_ID]: SignInRequest | undefined;
    [ORDER_INFO_LOAD_LEGAL_TEXTS]: undefined;
    [ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS]: Pick<DictionariesSlice, "legalTexts">;
    [ORDER_INFO_LOAD_LEGAL_TEXTS_FAILED]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    orderInfo: OrderInfoSlice;
  }
}

export interface OrderInfoSlice {
  orderId?: Id;
  /** The page where he pays has sent the user back. That alone doesn't mean that he has paid. */
  isBackRedirect?: boolean;
}

export type ShortOrderInfo = RequestAnswer<"getShortOrderInfo">;
