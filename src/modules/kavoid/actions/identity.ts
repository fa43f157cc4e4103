import { ClientTokenType, errorsOf, isCancelled, RestV2 } from "@/api";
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
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action, RootState } from "@/store/types";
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
import { offerPushes } from "./sendPushInfo";
import { login, watchTokens } from "./session";
import { failLogin, type LoginEnd, requestInfoUser } from "./user";

interface Start {
  fromLabel?: string;
  isKavoIdConfirm?: boolean;
  authLevel?: number;
}

const redirectUri = () => loginAnswer.address ?? [Config.config.deeplink.linking.urlRedirectKavoIdV2].flat()[0] ?? "";

async function startSession(authLevel = AuthLevel.AUTH_LEVEL_BASIC) {
  const session = await RestV2.request("startAuthSessionV3", { tokens: [ClientTokenType.JWT], data: { authLevel } });
  const { state = "", sessionId = "", nonce = "", clientId, scope = "" } = session;
  await SecureStorage.setItem("clientId", clientId);
  return { state, sessionId, nonce, clientId, scope };
}
type Session = Awaited<ReturnType<typeof startSession>>;

/** The page on which users sign in; test servers have one of their own. */
function pageFor({ state, nonce, clientId, scope }: Session): string {
  const { scheme, host } = Config.config.url;
  const isTest = !Platform.BuildType.isProd && scheme === "http";
  const page = isTest ? `${scheme}://${host}/${Config.config.dev.kavoIdEmulUrl}/main` : productSettings.identityPage;
  const query = `client_id=${clientId}&nonce=${nonce}&redirect_uri=${encodeURIComponent(redirectUri())}`;
  return `${page}?${query}&response_type=code&scope=${scope}&state=${state}`;
}

/** Of several presses only the last one opens the page. */
const PAGE_MS = 2000;

/** Tells whether the user has closed the login meanwhile. Some begin without its screen. */
function watchScreen(): () => boolean {
  const isOpen = () => Navigation.navigate.isOpen("kavoid");
  const wasOpen = isOpen();
  return () => wasOpen && !isOpen();
}

/**
 * A login by the identity service takes three steps:
 *
 * 1. `onStartAuth` asks the server for a session, notes it in the slice `user`, and opens the service's page.
 * 2. Once the user has signed in there, the service sends him back by a link. `onAuthStepTwo` holds it against the session,
 *    and has the server exchange its code for tokens.
 * 3. `auth` signs in with the permanent one, and loads what is known of the user.
 */
export const onStartAuth: Action<Start> =
  ({ fromLabel, isKavoIdConfirm, authLevel }) =>
  async (dispatch) => {
    login.fromLabel = fromLabel || login.fromLabel;
    const isGivenUp = watchScreen();
    // Before anything is awaited: browsers open a window only at a press.
    const endWait = links.awaitPage();
    const succeed = () => dispatch({ type: KAVOID_STEP_ONE_SUCCESS, payload: { from_label: login.fromLabel } });
    const fail = () => {
      endWait();
      dispatch({ type: KAVOID_STEP_ONE_FAILD });
    };
    dispatch({ type: KAVOID_STEP_ONE });
    try {
      const tokens = await watchTokens();
      const session = await startSession(authLevel);
      if (isGivenUp()) throw new Error("The login has been closed");
      const { state, sessionId, nonce, clientId, scope } = session;
      // In the store, since a phone may end the app while the service's page is open.
      const expectAnswer = () => {
        const payload = { stateUser: state, sessionId, nonce, isConfirming: Boolean(isKavoIdConfirm) };
        dispatch({ type: KAVOID_SAVE_SATE, payload });
      };
      expectAnswer();
      if (identity && Platform.BuildType.isProd && Config.checkFlag("isNewKavoID")) {
        await identity.login(clientId, scope.replaceAll("+", " "), state, nonce, redirectUri());
        succeed();
        return;
      }
      const openPage = () => {
        if (isGivenUp()) {
          fail();
          return;
        }
        loginAnswer.expect(state, async (link) => {
          if (!(await tokens.areSame())) return;
          // Of several pages that stand open, the user may answer any.
          expectAnswer();
          await Deeplink.fnProcessingUrl(link, { waitForExecution: true });
        });
        void Deeplink.onLinking(pageFor(session));
        succeed();
      };
      functionLast("openLinkKavoId", openPage, PAGE_MS);
    } catch (error) {
      log("@func", "kavoid.onStartAuth err", error);
      fail();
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

async function explainFailure(error: unknown): Promise<void> {
  const codes = errorsOf(error).map(({ code }) => code);
  const screen = ACCOUNT_SCREENS.find(([known]) => codes.includes(known))?.[1];
  if (!screen) {
    Toast.show(I.text("Неудачная регистрация"), I.text("Ошибка"));
    return;
  }
  await Navigation.dismissModal("entername");
  Navigation.showModal(screen);
}

/** Has the server give the user's token for the code with which the service has sent him back. */
async function exchangeCode(state: string, authCode: string, { user, app: { smsCode } }: RootState): Promise<string> {
  if (state !== user.stateUser) throw new Error("The answer belongs to another login");
  const tokens = await watchTokens();
  await sleep(Config.config.constants.timeConstant.timeAwaitKavoIdRequest || 1000);
  await tokens.expectSame();
  // Who only confirms his account has come by phone.
  const previous_session = { id: smsCode.sessionId, state: smsCode.stateAuth, source: "phone" };
  const { token } = await RestV2.request("getTokenV2", {
    authCode,
    sessionId: user.sessionId,
    state,
    redirectUrl: redirectUri(),
    ...(user.isConfirming && { previous_session }),
  });
  return token;
}

// biome-ignore lint/plugin: before the login there is no user
let isExchanging = false;
/** The last login whose code has been exchanged, by its state, which the store keeps until the user is signed in. */
// biome-ignore lint/plugin: before the login there is no user
let exchanged: string | undefined;

/** The user comes back from the identity service. */
export const onAuthStepTwo: Action<Link> = (link, func) => async (dispatch, getState) => {
  const read = (name: string) => linkText(link, name) ?? getParamFromUrl(link.infoUrl.url, name);
  const [state = "", code = "", status] = [read("state"), read("code"), read("status")];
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
    const token = await exchangeCode(state, code, getState());
    exchanged = state;
    const signingIn = dispatch(auth({ token }, func));
    if (!getState().options.permission.isShowedSystemAlertAboutNotify) {
      dispatch(offerPushes(func));
      dispatch({ type: KAVOID_SET_IS_SHOW_PERMISION_NOTIFY });
    }
    await signingIn;
  } catch (err) {
    log("@func", "kavoid.onAuthStepTwo err", err);
    dispatch({ type: KAVOID_STEP_TWO_FAILD, payload: { user: getState().user, err } });
    // Cancelled: meanwhile the user has signed in or out in another way.
    if (!isCancelled(err)) await explainFailure(err);
  } finally {
    isExchanging = false;
  }
};

/**
 * Signs in with a new permanent token, or with the one that is stored. Resolves to false when that fails: then a guest has
 * no token left.
 */
export const auth: Action<LoginEnd & { token?: string }, Promise<boolean>> =
  ({ token, ...end }, func) =>
  async (dispatch) => {
    const tokens = await watchTokens();
    let fresh: LoginEnd["fresh"];
    try {
      if (token) fresh = { token, jwt: (await RestV2.request("authenticateByToken", {}, { as: { token } })).jwt };
      else await RestV2.request("authenticateByToken", { tokens: [ClientTokenType.Permanent] });
      await tokens.expectSame();
    } catch (error) {
      dispatch(failLogin("auth", error, tokens, func));
      return false;
    }
    return dispatch(requestInfoUser({ ...end, fresh }, func));
  };
