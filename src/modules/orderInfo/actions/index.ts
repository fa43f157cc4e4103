import { type Link, sends } from "../../sends";
import { ORDER_INFO_OPEN } from "../types";

export const orderInfoActions = {
  onInitDeeplink: sends<Link>(ORDER_INFO_OPEN, ({ infoUrl }) => ({
    orderId: infoUrl.parameters.mdOrder,
    isBackRedirect: infoUrl.parameters.r,
  })),
};
