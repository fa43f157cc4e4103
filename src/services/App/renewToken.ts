import { ClientTokenType, isRequestFailure, RestV2 } from "@/api";
import { JwtRefreshEvent, type JwtRefreshPlace } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { redact } from "@/library/log";
import { Toast } from "@/library/Toast";
import { isObject } from "@/library/Utils/guards";
import { Analytics } from "@/services/Analytics";
import { FirstScreen } from "@/services/FirstScreen";
import { SecureStorage } from "@/services/SecureStorage";
import { initChat } from "./chat";
import { type AppContext, run, runAside } from "./context";

type Place = (typeof JwtRefreshPlace)[keyof typeof JwtRefreshPlace];

/**
 * Whether the server itself says that the permanent token is no longer good. A 403 without its code may come from
 * anything on the way; so may every other failure, which passes.
 */
function isRefused(error: unknown): boolean {
  if (!isRequestFailure(error)) return false;
  const { status, data, info } = error;
  // The answer may have no readable body.
  const answered = isObject(info) && status === "inFetchException" ? info.status : status;
  const hasCode = data?.error_code || data?.errors?.some(({ code }) => code);
  return answered === 401 || (answered === 403 && Boolean(hasCode));
}

/**
 * Exchanges the permanent token for a new JWT. Throws when that fails; when the token is refused or there is none, it
 * also signs the user out. It waits neither for the sign-out nor for the chat: their own calls wait until the renewal has
 * ended.
 */
export async function renewToken(app: AppContext, place: Place): Promise<void> {
  const { isAuth } = app.store.getState().options;
  Analytics.customEvent(JwtRefreshEvent.Start, { place, isAuth });
  if (!isAuth) return;
  const signOut = (isEnded: boolean) => {
    void run(app, app.func.profile.onLogout, { isEnded });
    void FirstScreen.stands.reached().then(() => Toast.short(I.text("Нужно войти в профиль ещё раз")));
  };
  try {
    if (!(await SecureStorage.readItem(ClientTokenType.Permanent))) {
      signOut(false);
      throw new Error("There is no permanent token");
    }
    await RestV2.request("authenticateByToken", { tokens: [ClientTokenType.Permanent] }, { isRefresh: true });
  } catch (error) {
    Analytics.customEvent(JwtRefreshEvent.Fail, { place, error: redact(error) });
    if (isRefused(error)) signOut(true);
    throw error;
  }
  // At the start a session often has to be renewed, and the chat can wait for the first screen.
  runAside(
    "initChat",
    FirstScreen.stands.reached().then(() => initChat(app)),
  );
}
