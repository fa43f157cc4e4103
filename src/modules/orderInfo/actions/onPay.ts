import { ClientTokenType, type Id, RestV2 } from "@/api";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { links } from "@/platform/links";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { perUser } from "@/store/memory";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { slOrderInfo } from "../selectors";
import { ORDER_INFO_OPEN_KAVO_ID, type OrderInfoSlice, type ShortOrderInfo } from "../types";

interface Payment {
  orderId: Id;
  shortOrderInfo?: ShortOrderInfo;
}

/** The page where an order is paid opens outside of the app. */
async function goToPayment(orderId: Id, isWanted: () => boolean): Promise<void> {
  const endWait = links.awaitPage();
  try {
    const { paymentUrl, paymentUrls } = await RestV2.request("makePaymentByOrderID", {
      tokens: [ClientTokenType.JWT],
      orderId,
    });
    if (!isWanted()) return;
    const link = [paymentUrl, ...(paymentUrls ?? [])].find(Boolean);
    if (!link) throw new Error("link is empty");
    Analytics.sendEvent.paymentLanding.goToPayment();
    await Deeplink.openLink([link, ...(paymentUrls ?? [])]);
  } catch (error) {
    log("@func", "goToPayment", "error", error);
    if (!isWanted()) return;
    Toast.short("Что-то пошло не так");
    throw error;
  } finally {
    endWait();
  }
}

/** The page that is on its way: another press waits for it, too, and doesn't ask for a second one. */
const payments = perUser<{ coming?: { order: OrderInfoSlice; page: Promise<void> } }>(() => ({}));

/** Lets the user pay, once he has signed in and told his name. Fails when there is no page to pay on. */
export const onPay: Action<Payment> = (payment, func) => async (dispatch, getState) => {
  const { options, orderInfo } = getState();
  // He hasn't left, opened another order, or come back from paying.
  const isWanted = watch(getState, { order: true, screen: "orderInfo", login: true });
  const goOn = () => {
    // The user has been told of a failure by then.
    if (isWanted()) dispatch(onPay(payment, func)).catch(() => undefined);
  };
  if (!options.isAuth) {
    const { legalText } = slOrderInfo(getState(), payment);
    await dispatch(onOpenKavoId({ legal: legalText, onSuccess: goOn }, func));
    return;
  }
  if (dispatch(func.entername.askName({ isFirstShow: true, onSuccess: goOn }, func))) return;
  const own = payments();
  if (own.coming?.order !== orderInfo) {
    const page = goToPayment(payment.orderId, isWanted).finally(() => {
      if (own.coming?.page === page) own.coming = undefined;
    });
    own.coming = { order: orderInfo, page };
  }
  await own.coming.page;
};

/** Signs the user in for a payment. */
export const onOpenKavoId: Action<{ legal?: string; onSuccess?(): void }> =
  ({ legal, onSuccess }, func) =>
  async (dispatch) => {
    // What an earlier login was to be followed by, and wasn't, is forgotten: nobody waits for it now.
    void dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
    void dispatch(func.kavoid.setActionForSuccessAuth({ callback: onSuccess }, func));
    dispatch({ type: ORDER_INFO_OPEN_KAVO_ID, payload: { mod: "orderPayment", legal } });
  };
