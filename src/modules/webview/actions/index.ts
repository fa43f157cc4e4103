import { sends } from "@/feature";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";
import { WEBVIEW_CLOSE, WEBVIEW_PAYMENT_OK } from "../types";
import { onOpenPartner } from "./partner";
import { onOpenRisksChat } from "./risks";
import { onRefresh, onTryAuthByToken } from "./siteLogin";

const onOpenDeeplink: Action<{ url: string }> =
  ({ url }) =>
  async () => {
    if (url) await Deeplink.onLinking(url);
  };

const onOpenInsurePaymentSuccessModal: Action = (_params, func) => async (dispatch) => {
  await dispatch(func.insurePaymentSuccess.onOpenPaymentSuccessModal({}, func));
};

export const webviewActions = {
  onClose: sends(WEBVIEW_CLOSE),
  onReportPaymentOk: sends(WEBVIEW_PAYMENT_OK),
  onOpenDeeplink,
  onOpenInsurePaymentSuccessModal,
  onOpenRisksChat,
  onOpenPartner,
  onTryAuthByToken,
  onRefresh,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    webview: typeof webviewActions;
  }
}
