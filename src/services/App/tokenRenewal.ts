import { ClientTokenType, RestV2 } from "@/api";
import { JwtRefreshEvent, type JwtRefreshPlace } from "@/library/constants/analytics";
import { redact } from "@/library/log";
import { Analytics } from "@/services/Analytics";
import { initChat } from "./chat";
import { type AppContext, run, runAside } from "./context";

type Place = (typeof JwtRefreshPlace)[keyof typeof JwtRefreshPlace];

/**
 * Buys a new JWT for the permanent token. A user whose token the server refuses is signed out, and the caller learns
 * of it. Neither the sign-out nor the chat is waited for: their own calls wait until the renewal has ended.
 */
export async function renewToken(app: AppContext, place: Place): Promise<void> {
  const { isAuth } = app.store.getState().options;
  Analytics.customEvent(JwtRefreshEvent.Start, { place, isAuth });
  if (!isAuth) return;
  try {
    await RestV2.request("authenticateByToken", { tokens: [ClientTokenType.Permanent] }, { isRefresh: true });
  } catch (error) {
    Analytics.customEvent(JwtRefreshEvent.Fail, { place, error: redact(error) });
    void run(app, app.func.profile.onLogout, {});
    throw error;
  }
  runAside("initChat", initChat(app));
}
