import { CANCELLED, ClientTokenType, errorsOf, isCancelled, RestV2 } from "@/api";
import { AuthLevel } from "@/api/enums";
import { type Link, linkText } from "@/feature";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { functionLast, sleep } from "@/library/Utils/timing";
import { getParamFromUrl } from "@/library/Utils/urls";
import { identity } from "@/platform/identity";
import { links } from "@/platform/links";
import { loginAnswer } from "@/platform/loginAnswer";
import { productSettings } from "@/platform/productSettings";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Firebase } from "@/services/Firebase";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";
import {
  KAVO_ID_ERR_URL,
  KAVOID_OPEN,
  KAVOID_SAVE_SATE,
  KAVOID_SET_IS_SHOW_PERMISION_NOTIFY,
  KAVOID_STEP_ONE,
  KAVOID_STEP_ONE_FAILD,
  KAVOID_STEP_ONE_SUCCESS,
  KAVOID_STEP_TWO,
  KAVOID_STEP_TWO_FAILD,
} from "../types";
import { sendPushInfo } from "./sendPushInfo";
import { login, watchTokens } from "./session";
import { type LoginEnd, requestInfoUser } from "./user";

interface Start {
  fromLabel?: string;
  isKavoIdConfirm?: boolean;
  authLevel?: number;
}

const redirectUri = () => [Config.config.deeplink.linking.urlRedirectKavoIdV2].flat()[0] ?? "";

/** The page on which users sign in; test servers have one of their own. */
function authorizePage(): string {
  const { scheme, host } = Config.config.url;
  const isTest = !Platform.BuildType.isProd && scheme === "http";
  return isTest ? `${scheme}://${host}/${Config.config.dev.kavoIdEmulUrl}/main` : productSettings.identityPage;
}

/** Of several presses only the last one opens the page. */
const PAGE_MS = 2000;

/** Tells whether the user has closed the login meanwhile. Some begin without its screen. */
function watchScreen(): () => boolean {
  const isOpen = () => Navigation.navigate.isOpen("kavoid");
  const wasOpen = isOpen();
  return () => wasOpen && !isOpen();
}

/** Begins a login by the identity service; the user comes back by a link. */
export const onStartAuth: Action<Start> =
  ({ fromLabel, isKavoIdConfirm, authLevel }) =>
  async (dispatch) => {
    login.fromLabel = fromLabel || login.fromLabel;
    const isGivenUp = watchScreen();
    const endWait = links.awaitPage();
    dispatch({ type: KAVOID_STEP_ONE });
    try {
      const tokens = await watchTokens();
      const {
        state = "",
        sessionId = "",
        nonce = "",
        clientId,
        scope = "",
      } = await RestV2.request("startAuthSessionV3", {
        tokens: [ClientTokenType.JWT],
        data: { authLevel: authLevel || AuthLevel.AUTH_LEVEL_BASIC },
      });
      await SecureStorage.setItem("clientId", clientId);
      if (isGivenUp()) throw new Error("The login has been closed");
      // A phone may end the app while the service's page is open.
      const session = { stateUser: state, sessionId, nonce, isConfirming: Boolean(isKavoIdConfirm) };
      dispatch({ type: KAVOID_SAVE_SATE, payload: session });
      const end = () => dispatch({ type: KAVOID_STEP_ONE_SUCCESS, payload: { from_label: login.fromLabel } });
      if (identity && Platform.BuildType.isProd && Config.checkFlag("isNewKavoID")) {
        await identity.login(clientId, scope.replaceAll("+", " "), state, nonce, redirectUri());
        end();
        return;
      }
      const query = `?client_id=${clientId}&nonce=${nonce}&redirect_uri=${encodeURIComponent(redirectUri())}`;
      const page = `${authorizePage()}${query}&response_type=code&scope=${scope}&state=${state}`;
      const openPage = () => {
        if (isGivenUp()) {
          endWait();
          dispatch({ type: KAVOID_STEP_ONE_FAILD });
          return;
        }
        loginAnswer.expect(state, async (link) => {
          if (!(await tokens.areSame())) return;
          // Of several pages that stand open, the user may answer any.
          dispatch({ type: KAVOID_SAVE_SATE, payload: session });
          await Deeplink.fnProcessingUrl(link, { waitForExecution: true });
        });
        void Deeplink.onLinking(page);
        end();
      };
      functionLast("openLinkKavoId", openPage, PAGE_MS);
    } catch (error) {
      log("@func", "kavoid.onStartAuth err", error);
      endWait();
      dispatch({ type: KAVOID_STEP_ONE_FAILD });
      if (!isGivenUp()) Toast.show(I.text("Не удалось начать вход, попробуйте ещё раз"), I.text("Ошибка"));
    }
  };

/** Links that lead to the login. */
export const onInitDeeplinkStartAuth: Action<Link> = (link, func) => async (dispatch, getState) => {
  const [type, from, mod, level] = ["type", "from", "mod", "authLevel"].map((name) => linkText(link, name));
  login.fromLabel = from ?? "";
  if (type?.toLowerCase() === "force") {
    await dispatch(onStartAuth({ fromLabel: from, authLevel: Number(level) || undefined }, func));
    return;
  }
  const isCredit = mod === "credit" || mod === "credit_rating";
  if (!isCredit && getState().options.isAuth) return;
  const { nameRequired } = link.infoUrl.parameters;
  const isNameRequired = typeof nameRequired === "boolean" ? nameRequired : undefined;
  dispatch({ type: KAVOID_OPEN, payload: { mod, from: login.fromLabel, isNameRequired } });
};

/** What an account can be instead of usable, and the screen that explains it. */
const ACCOUNT_SCREENS: [code: string, screen: string][] = [
  ["UserAlreadyExists", "deactivateaccount"],
  ["OutdatedPhoneAuth", "outdatedaccount"],
  ["AccountNotMatch", "accountnotconfirmed"],
  ["UserNotFound", "accountnotconfirmed"],
];

// biome-ignore lint/plugin: before the login there is no user
let isExchanging = false;
/** The last login whose code has been exchanged, by its state. */
// biome-ignore lint/plugin: before the login there is no user
let exchanged = "";

/** The user comes back from the identity service with a code, for which the server gives his tokens. */
export const onAuthStepTwo: Action<Link> = (link, func) => async (dispatch, getState) => {
  const { url } = link.infoUrl;
  const read = (name: string) => linkText(link, name) ?? getParamFromUrl(url, name);
  const [state, code, status] = [read("state"), read("code"), read("status")];
  // Anybody can send such a link: only the answer to a login that was begun here counts. Systems hand it over again, some
  // at the next start: a code that has done its work is no failed login.
  const isExpected = getState().user.stateUser && state !== exchanged;
  if (isExchanging || !isExpected) return;
  isExchanging = true;
  // The code is as good as a password until it has been exchanged: events learn only whether it was there.
  const info = { hasState: Boolean(state), hasCode: Boolean(code), status };
  dispatch({ type: KAVOID_STEP_TWO, payload: { info, from_label: login.fromLabel } });
  identity?.dismissAuthView?.().catch(() => undefined);
  try {
    if (!state || !code) dispatch({ type: KAVO_ID_ERR_URL, payload: { info } });
    const { sessionId, stateUser, isConfirming } = getState().user;
    if (state !== stateUser) throw new Error("The answer belongs to another login");
    const tokens = await watchTokens();
    await sleep(Config.config.constants.timeConstant.timeAwaitKavoIdRequest || 1000);
    if (!(await tokens.areSame())) throw CANCELLED;
    const { smsCode } = getState().app;
    const previous_session = { id: smsCode.sessionId, state: smsCode.stateAuth, source: "phone" };
    await RestV2.request("getTokenV2", {
      authCode: code ?? "",
      sessionId,
      state: state ?? "",
      redirectUrl: redirectUri(),
      ...(isConfirming && { previous_session }),
    });
    exchanged = state ?? "";
    const signingIn = dispatch(auth({}, func));
    if (!getState().options.permission.isShowedSystemAlertAboutNotify) {
      void Firebase.messaging.requestUserPermission(() => void dispatch(sendPushInfo({}, func)));
      dispatch({ type: KAVOID_SET_IS_SHOW_PERMISION_NOTIFY });
    }
    await signingIn;
  } catch (err) {
    log("@func", "kavoid.onAuthStepTwo err", err);
    dispatch({ type: KAVOID_STEP_TWO_FAILD, payload: { user: getState().user, err } });
    // Meanwhile the user has signed in or out in another way.
    if (isCancelled(err)) return;
    const codes = errorsOf(err).map((entry) => entry.code);
    const screen = ACCOUNT_SCREENS.find(([known]) => codes.includes(known))?.[1];
    if (screen) {
      await Navigation.dismissModal("entername");
      Navigation.showModal(screen);
    } else Toast.show(I.text("Неудачная регистрация"), I.text("Ошибка"));
  } finally {
    isExchanging = false;
  }
};

/** Signs in with the permanent token. Resolves to false when that fails: then a guest's is no longer kept. */
export const auth: Action<LoginEnd, Promise<boolean>> = (params, func) => async (dispatch, getState) => {
  const tokens = await watchTokens();
  try {
    await RestV2.request("authenticateByToken", { tokens: [ClientTokenType.Permanent] });
  } catch (err) {
    log("@func", "kavoid.auth err", err);
    dispatch({ type: KAVOID_STEP_TWO_FAILD, payload: { user: getState().user, err } });
    if (isCancelled(err)) return false;
    if (!getState().options.isAuth) void tokens.forget();
    void dispatch(func.info.feedback({ pullR: [{ name: "kavoid.auth", error: err }], selectBtn: "fone" }, func));
    Toast.show(I.text("Неудачная авторизация"), I.text("Ошибка"));
    return false;
  }
  return dispatch(requestInfoUser(params, func));
};
