import { ClientTokenType, isRequestFailure, RestV2 } from "@/api";
import { JwtRefreshEvent, type JwtRefreshPlace } from "@/library/constants/analytics";
import { redact } from "@/library/log";
import { Analytics } from "@/services/Analytics";
import { initChat } from "./chat";
import { type AppContext, run, runAside } from "./context";

type Place = (typeof JwtRefreshPlace)[keyof typeof JwtRefreshPlace];

/** The network or the server failed, which says nothing of the token: it is tried again later. */
const isPassing = (error: unknown): boolean =>
  isRequestFailure(error) && (typeof error.status === "string" || Number(error.status) >= 500);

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
    if (!isPassing(error)) void run(app, app.func.profile.onLogout, {});
    throw error;
  }
  runAside("initChat", initChat(app));
}
