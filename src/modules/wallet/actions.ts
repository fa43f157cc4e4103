import { ClientTokenType, RestV2 } from "@/api";
import { type Link, sends } from "@/feature";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { log } from "@/library/log";
import { sleep } from "@/library/Utils/timing";
import { addToQuery } from "@/library/Utils/urls";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import {
  WALLET_CLOSE,
  WALLET_GET_TRANSACTIONS,
  WALLET_GET_TRANSACTIONS_FAILED,
  WALLET_GET_TRANSACTIONS_SUCCESS,
  WALLET_OPEN,
  WALLET_OPEN_FROM_DEEPLINK,
  WALLET_TRANSACTION_IS_NEW,
} from "./types";

/** So long a pull on the list shows at least that something is going on. */
const PAUSE_MS = 1500;

/** Reads the movements anew. With `isFon` no screen shows that it is going on. Guests have none. */
const onGetTransactions: Action<{ isFon?: boolean }> =
  ({ isFon = false }) =>
  async (dispatch, getState) => {
    if (!getState().options.isAuth) return;
    const isSameUser = watch(getState);
    const known = getState().wallet.history.length;
    try {
      if (!isFon) {
        dispatch({ type: WALLET_GET_TRANSACTIONS });
        await sleep(PAUSE_MS);
      }
      if (!isSameUser()) throw new Error("Another user is here now");
      const { items: history } = await RestV2.request("getPosHistory", { tokens: [ClientTokenType.JWT] });
      dispatch({ type: WALLET_GET_TRANSACTIONS_SUCCESS, payload: { history } });
      dispatch({ type: WALLET_TRANSACTION_IS_NEW, payload: { isNew: history.length > known } });
    } catch (error) {
      log("@func", "wallet.onGetTransactions err:", error);
      dispatch({ type: WALLET_GET_TRANSACTIONS_FAILED });
    }
  };

interface Topic {
  /** What the user wants to talk about, for the lead. */
  info: string;
}

const sendLead = ({ info }: Topic) =>
  void clickstreamEvents.onSendLead({ point: PointApp.discussBtn, place: PlaceApp.wallet, info });

const onOpenSupport: Action<Topic> = (topic) => async () => {
  sendLead(topic);
  const { supportChat } = Config.config.deeplink.link;
  if (supportChat) void Deeplink.onLinking(supportChat);
};

const onOpenCreditChat: Action<Topic> = (topic) => async () => {
  sendLead(topic);
  const { creditChat } = Config.config.deeplink.link;
  if (creditChat) void Deeplink.onLinking(addToQuery(creditChat, { is_show_onboarding: false }));
};

const onOpenPromo: Action<{ uri: string; id?: string }> = (flyer, func) => async (dispatch) => {
  await dispatch(func.search.onOpenPromo({ ...flyer, label: PlaceApp.wallet }, func));
};

const onClosePromo: Action<{ id: string }> = (flyer, func) => async (dispatch) => {
  await dispatch(func.infocar.onCloseBanner(flyer, func));
};

export const walletActions = {
  onInitDeeplink: sends<typeof WALLET_OPEN_FROM_DEEPLINK, Link>(WALLET_OPEN_FROM_DEEPLINK),
  onOpen: sends(WALLET_OPEN),
  onClose: sends(WALLET_CLOSE),
  onGetTransactions,
  onOpenSupport,
  onOpenCreditChat,
  onOpenPromo,
  onClosePromo,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    wallet: typeof walletActions;
  }
}
