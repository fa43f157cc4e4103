import { type Link, sends } from "@/feature";
import { id } from "@/library/Utils/shapes";
import { ORDER_INFO_CLOSE, ORDER_INFO_OPEN } from "../types";
import { onGetAddInfo } from "./onGetAddInfo";
import { onOpenKavoId, onPay } from "./onPay";

export const orderInfoActions = {
  onInitDeeplink: sends(ORDER_INFO_OPEN, ({ infoUrl: { parameters } }: Link) => ({
    orderId: id(parameters.mdOrder),
    isBackRedirect: parameters.r === true,
  })),
  onClose: sends(ORDER_INFO_CLOSE),
  onPay,
  onOpenKavoId,
  onGetAddInfo,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    orderInfo: typeof orderInfoActions;
  }
}
