import { appWindow } from "@/platform/appWindow";
import { passedActions } from "@/store/actions";
import type { ActionType } from "@/store/payloads";
import { type Persistence, readEntry } from "@/store/persist";
import type { AppStore } from "@/store/types";

const loginChanges = new Set<string>([
  "Kavoid/KAVOID_STEP_TWO_SUCCESS",
  "Profile/PROFILE_LOGOUT",
] satisfies ActionType[]);

/** By then every other window has heard of it and writes nothing more. */
const HEARD_MS = 3000;

/**
 * All pages of a browser share what is stored. One that still knew the user from before a login or logout would write him
 * back, so it starts anew. Where nothing can be stored it would find the same user again, so it isn't told.
 */
export function followLogin(store: AppStore, persistence: Persistence): void {
  passedActions(store).add((type) => {
    if (!loginChanges.has(type)) return;
    void persistence.flush().then((isStored) => {
      if (!isStored) return;
      appWindow.notifyOthers();
      setTimeout(async () => {
        // A busy window may have written the last user back before it heard.
        const stored = await readEntry("options").catch(() => undefined);
        if (Boolean(stored?.isAuth) === store.getState().options.isAuth) return;
        if (await persistence.rewrite()) appWindow.notifyOthers();
      }, HEARD_MS);
    });
  });
  appWindow.onNotified(() => {
    persistence.stop();
    appWindow.reload();
  });
}
