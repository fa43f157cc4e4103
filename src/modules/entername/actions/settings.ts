import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import {
  ENTERNAME_LOAD_USER_SETTINGS,
  ENTERNAME_LOAD_USER_SETTINGS_FAILED,
  ENTERNAME_LOAD_USER_SETTINGS_SUCCESS,
} from "../types";

const tokens = [ClientTokenType.JWT];

export const loadUserSettings: Action = () => async (dispatch) => {
  log("@func", "entername.loadUserSettings");
  dispatch({ type: ENTERNAME_LOAD_USER_SETTINGS });
  try {
    const { settings } = await RestV2.request("getUserSettingsV2", { tokens });
    dispatch({ type: ENTERNAME_LOAD_USER_SETTINGS_SUCCESS, payload: { settings } });
  } catch (error) {
    log("@func", "entername.loadUserSettings err", error);
    dispatch({ type: ENTERNAME_LOAD_USER_SETTINGS_FAILED });
  }
};

interface Consent {
  isMarketingActivityAllowed: boolean;
  onError?(): unknown;
}

/** Shows the choice at once; when the server refuses it, what the server has comes back. */
export const updateUserSettings: Action<Consent> =
  ({ isMarketingActivityAllowed, onError }, func) =>
  async (dispatch) => {
    const settings = { isMarketingActivityAllowed };
    dispatch({ type: ENTERNAME_LOAD_USER_SETTINGS_SUCCESS, payload: { settings } });
    try {
      await RestV2.request("updateUserSettingsV2", { tokens, settings });
    } catch (error) {
      log("@func", "entername.updateUserSettings err", error);
      onError?.();
      await dispatch(loadUserSettings({}, func));
    }
  };
