import { ClientTokenType, isCancelled, RestV2 } from "@/api";
import { UserView } from "@/api/enums";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { tryAgain, until } from "@/library/Utils/timing";
import { fromDataToString } from "@/library/Utils/urls";
import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN, ENTER_NAME_SET_USER_INFO } from "@/modules/entername/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { appState } from "@/platform/appState";
import { Clickstream } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Kavoscope } from "@/services/Kavoscope";
import { Navigation } from "@/services/Navigation";
import { SecureStorage } from "@/services/SecureStorage";
import { Socket } from "@/services/Socket";
import type { MethodRegistry } from "@/store/methods";
import { keepWritten } from "@/store/persist";
import { watch } from "@/store/session";
import type { UserRecord } from "@/store/slices";
import type { Action, Operation } from "@/store/types";
import { KAVOID_CLOSE, KAVOID_STEP_TWO_FAILD, KAVOID_STEP_TWO_SUCCESS } from "../types";
import { registerDevice } from "./registerDevice";
import { login, watchTokens } from "./session";
import { clearActionForSuccessAuth, runActionForSuccessAuth, setActionForSuccessAuth } from "./successAuth";

const view = UserView.FULL;
const loadUser = () => RestV2.request("getUserByID", { tokens: [ClientTokenType.JWT], view });

/** The code that has brought the tokens is used up: one lost answer must not cost the login. */
const NEXT_TRIES = { countAttempt: 2, timeAwait: 1000 };
/** Nobody waits for an answer again that has taken longer. */
const PATIENCE_MS = 10_000;

/** A modal is gone by then, if one was open at all. */
const CLOSING_MS = 1000;

/** Runs once a modal has closed, also when the login showed none. */
function afterClosing(name: string, run: () => unknown): void {
  let hasRun = false;
  const once = () => {
    if (hasRun) return;
    hasRun = true;
    Navigation.removeListenerModalClose(name);
    run();
  };
  Navigation.setListenerModalClose(name, once, { once: true });
  setTimeout(once, CLOSING_MS);
}

export interface LoginEnd {
  /** Whether the user may be asked for his name, when he has none. */
  canOpenEnterNameAfterLogin?: boolean;
  withSmsCode?: boolean;
  source?: "phone" | "webview";
  /** False once the user has given the login up: then he stays a guest. */
  isShown?(): boolean;
  /**
   * What the login has brought, when it isn't stored yet. It is, once the server has said whose it is: until then whatever
   * is done for a user who is still signed in goes to his own account.
   */
  fresh?: { token: string; jwt: string };
}

type Tokens = Awaited<ReturnType<typeof watchTokens>>;

/** Tells the user that he isn't signed in, unless he has given the login up, or somebody else is here by now. */
export const failLogin =
  (step: string, err: unknown, tokens: Tokens, func: MethodRegistry, isShown = () => true): Operation =>
  (dispatch, getState) => {
    const name = `kavoid.${step}`;
    log("@func", name, "err", err);
    dispatch({ type: KAVOID_STEP_TWO_FAILD, payload: { user: getState().user, err } });
    if (isCancelled(err)) return;
    if (!getState().options.isAuth) void tokens.forget();
    if (!isShown()) return;
    void dispatch(func.info.feedback({ pullR: [{ name, error: err }], selectBtn: "fone" }, func));
    Toast.show(I.text("Неудачная авторизация"), I.text("Ошибка"));
  };

async function loadNewUser(tokens: Tokens, isShown: () => boolean, fresh: LoginEnd["fresh"]): Promise<UserRecord> {
  const prepare = tokens.expectSame;
  const begun = Date.now();
  const isWorth = () => isShown() && Date.now() - begun < PATIENCE_MS;
  const load = fresh ? () => RestV2.request("getUserByID", { view }, { as: { tokenKavo: fresh.jwt } }) : loadUser;
  const { user } = await tryAgain(load, { ...NEXT_TRIES, prepare }, isWorth);
  await tokens.expectSame();
  return user;
}

/** Puts the user into the store, in the place of a guest or of somebody else. */
const enter =
  (user: UserRecord, { withSmsCode, source, fresh }: LoginEnd, func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const present = getState();
    if (present.options.isAuth && present.user.id !== undefined && String(present.user.id) !== String(user.id)) {
      // Nothing of the user before may be taken for his.
      Socket.logoutClient();
      dispatch({ type: PROFILE_LOGOUT });
    }
    if (fresh) {
      // In this order: a window that isn't in use stores nothing once another permanent token is there.
      void SecureStorage.setItem(ClientTokenType.JWT, fresh.jwt);
      void SecureStorage.setItem(ClientTokenType.Permanent, fresh.token);
    }
    const { fromLabel: from_label } = login;
    login.fromLabel = "";
    dispatch({ type: ENTER_NAME_CLOSE });
    const kinds = { isPhoneAuth: source === "phone" || withSmsCode, isWebViewAuth: source === "webview" };
    const { isAuth: isAgain } = getState().options;
    dispatch({ type: KAVOID_STEP_TWO_SUCCESS, payload: { user, ...kinds, from_label, isAgain } });
    keepWritten();
    // What has waited for the login asks for the name at once, when the code behind the next line may still be on its way.
    dispatch({ type: ENTER_NAME_SET_USER_INFO, payload: { user } });
    void dispatch(func.entername.onSetUserInfo({ user }, func));
    if (user.kavo_id_hash) void tellMonitor();
  };

/** Closes the login, asks for the name that is missing, and goes on with what has waited for all that. */
const leaveLogin =
  (isNameAsked: boolean, func: MethodRegistry): Operation =>
  (dispatch) => {
    const runWaiting = () => void dispatch(runActionForSuccessAuth({}, func));
    const askName = () => {
      const onClose = () => afterClosing("entername", runWaiting);
      const onSuccess = () => {
        onClose();
        dispatch({ type: ENTER_NAME_CLOSE });
      };
      const payload = { dismissClose: true, isFirstShow: true, required: true, onSuccess, onClose };
      dispatch({ type: ENTER_NAME_OPEN, payload });
    };
    afterClosing("kavoid", isNameAsked ? askName : runWaiting);
    dispatch({ type: KAVOID_CLOSE });
  };

/**
 * Signs the user in whose tokens have come, and loads what is his. Resolves to false when the server doesn't say who he
 * is: then nobody is signed in, and he may try again.
 */
export const requestInfoUser: Action<LoginEnd, Promise<boolean>> = (params, func) => async (dispatch, getState) => {
  const { canOpenEnterNameAfterLogin = true, isShown = () => true } = params;
  const tokens = await watchTokens();
  let user: UserRecord;
  try {
    user = await loadNewUser(tokens, isShown, params.fresh);
    // The user who is to go may be busy in another window.
    if (getState().options.isAuth) await until(appState.isInUse);
  } catch (error) {
    dispatch(failLogin("requestInfoUser", error, tokens, func, isShown));
    return false;
  }
  if (!isShown()) {
    await tokens.forget();
    return false;
  }
  dispatch(enter(user, params, func));
  dispatch(leaveLogin(!user.given_name && canOpenEnterNameAfterLogin, func));
  dispatch(loadOwn({}, func)).catch((error) => log("@func", "kavoid.loadOwn err", error));
  return true;
};

/** What only the signed-in user has. */
const loadOwn: Action = (_params, func) => async (dispatch, getState) => {
  const isSameUser = watch(getState);
  // First of all: once the news are loaded anew, the device no longer knows what the guest thought of them.
  void dispatch(func.news.rateMultipleNews({}, func));
  await dispatch(registerDevice({}, func));
  if (!isSameUser()) return;
  await dispatch(func.app.initChat());
  void dispatch(func.reports.onInit({}, func));
  void dispatch(func.adList.onLoadAdsInit({}, func));
  void dispatch(func.adsubmission.onSendUnsent({}, func));
  void dispatch(func.favorites.onSyncCars({}, func));
  void dispatch(func.favorites.getSearchSubs({ isBackground: true }, func));
  void dispatch(func.adsubmission.onSearchRegion({}, func));
  await dispatch(func.app.syncClient({}, func));
};

async function tellMonitor(): Promise<void> {
  await Kavoscope.login(await SecureStorage.getItem("clientId"));
  Kavoscope.report(ANALYTICS_EVENT_TYPE.KAVO_ID_SUCCESS, "logged_in");
}

/** Learns what has changed about the signed-in user. */
export const getInfoUser: Action = (_params, func) => async (dispatch, getState) => {
  if (!getState().options.isAuth) return;
  const isSameUser = watch(getState);
  const { countAttempt } = Config.config.constants.rest.default;
  const retry = { countAttempt, timeAwait: 0, prepare: () => RestV2.refresh() };
  try {
    const { user } = await tryAgain(loadUser, retry, isSameUser);
    const { id = user.id } = getState().user;
    if (String(id) !== String(user.id)) {
      // The app was closed in the middle of a login: what is here isn't his.
      await dispatch(requestInfoUser({ canOpenEnterNameAfterLogin: false, source: "phone" }, func));
      return;
    }
    Clickstream.updateUserInfo({ userId: user.id });
    void dispatch(func.entername.onSetUserInfo({ user }, func));
    void dispatch(func.offers.onGetCreditInfo({}, func));
    void dispatch(func.wallet.onGetTransactions({ isFon: true }, func));
    void dispatch(func.search.onLoadCompilations({}, func));
  } catch (error) {
    if (!isSameUser()) return;
    void dispatch(func.info.feedback({ pullR: [{ name: "kavoid.getInfoUser", error }], selectBtn: "fone" }, func));
  }
};

interface Checked {
  mod?: string;
  from?: string;
  isNameRequired?: boolean;
  onSuccess?(): void;
}

/** Does at once what needs a signed-in user, or after he has signed in and told his name. */
export const onExecuteWithAuthCheck: Action<Checked> = (params, func) => async (dispatch, getState) => {
  const { mod, from, isNameRequired, onSuccess } = params;
  if (!onSuccess) return;
  if (!getState().options.isAuth) {
    void dispatch(clearActionForSuccessAuth({}, func));
    const callback = () => void dispatch(onExecuteWithAuthCheck(params, func));
    void dispatch(setActionForSuccessAuth({ callback }, func));
    const query = fromDataToString({ mod, from, nameRequired: isNameRequired });
    void Deeplink.onLinking(Deeplink.links().OPEN_KAVO_ID + query);
  } else if (!isNameRequired || !dispatch(func.entername.askName({ isFirstShow: false, onSuccess }, func))) {
    onSuccess();
  }
};
