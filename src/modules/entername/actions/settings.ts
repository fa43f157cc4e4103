import { ClientTokenType, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { log } from "@/library/log";
import { createQueues } from "@/library/Utils/turns";
import { perUser } from "@/store/memory";
import type { Action } from "@/store/types";
import { ENTERNAME_LOAD_USER_SETTINGS, ENTERNAME_LOAD_USER_SETTINGS_SUCCESS } from "../types";

const tokens = [ClientTokenType.JWT];

async function loadSettings() {
  const { settings } = await RestV2.request("getUserSettingsV2", { tokens });
  return { settings };
}

export const loadUserSettings: Action<object, Promise<boolean>> = () =>
  ask(ENTERNAME_LOAD_USER_SETTINGS, loadSettings, "_FAILED");

interface Consent {
  isMarketingActivityAllowed: boolean;
  onError?(): unknown;
}

/** One change is sent at a time: the server must not end up with an older choice. */
const inTurn = perUser(() => createQueues<"settings">());

/** Shows the choice at once; when the server refuses it, what the server has comes back. */
export const updateUserSettings: Action<Consent> =
  ({ isMarketingActivityAllowed, onError }, func) =>
  async (dispatch, getState) => {
    const settings = { isMarketingActivityAllowed };
    dispatch({ type: ENTERNAME_LOAD_USER_SETTINGS_SUCCESS, payload: { settings } });
    const isLatest = () => getState().user.settings === settings;
    await inTurn()("settings", async () => {
      if (!isLatest()) return;
      try {
        await RestV2.request("updateUserSettingsV2", { tokens, settings });
      } catch (error) {
        log("@func", "entername.updateUserSettings err", error);
        if (!isLatest()) return;
        onError?.();
        await dispatch(loadUserSettings({}, func));
      }
    });
  };
