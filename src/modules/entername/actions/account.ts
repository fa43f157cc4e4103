import { ClientTokenType, RestV2 } from "@/api";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { KAVOID_SET_ACCOUNTS_MERGING_MODE } from "@/modules/kavoid/types";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import {
  ENTER_NAME_CLOSE,
  ENTERNAME_DEACTIVATE_ACCOUNT,
  ENTERNAME_DEACTIVATE_ACCOUNT_FAILED,
  ENTERNAME_DEACTIVATE_ACCOUNT_SUCCESS,
} from "../types";

const tokens = [ClientTokenType.JWT];

/** Links the account, which was entered by phone, to the identity service. */
export const connectKavoId: Action<{ fromLabel?: string; authLevel?: number }> = (how, func) => async (dispatch) => {
  dispatch({ type: KAVOID_SET_ACCOUNTS_MERGING_MODE });
  await dispatch(func.kavoid.onStartAuth({ ...how }, func));
};

/** Gives up the older account that the identity service knows the user by: from now on it means this one. */
export const deactivateAccount: Action = (_params, func) => async (dispatch, getState) => {
  const { user } = getState();
  // Without a network the call waits, and he may think better of it.
  const isWanted = watch(getState, { screen: "deactivateaccount" });
  dispatch({ type: ENTERNAME_DEACTIVATE_ACCOUNT });
  try {
    const deviceId = await Platform.getDeviceId();
    const session = { sessionId: user.sessionId, state: user.stateUser, deviceId, userAgent: Platform.userAgent };
    await RestV2.request("upgradeUserV2", { tokens, ...session }, { isWanted });
  } catch (error) {
    log("@func", "entername.deactivateAccount err", error);
    dispatch({ type: ENTERNAME_DEACTIVATE_ACCOUNT_FAILED });
    if (isWanted()) Toast.show(I.text("Что-то пошло не так!"));
    return;
  }
  const isIn = await dispatch(func.kavoid.auth({}, func));
  dispatch({ type: isIn ? ENTERNAME_DEACTIVATE_ACCOUNT_SUCCESS : ENTERNAME_DEACTIVATE_ACCOUNT_FAILED });
  if (isIn) await Navigation.dismissModal("deactivateaccount");
  // The old tokens are worth nothing any more.
  else await dispatch(func.profile.onLogout({}, func));
};

/** Without a network calls wait. Nobody expects his profile to vanish hours later. */
const DELETION_MS = 60_000;

export const onDeleteProfile: Action = (_params, func) => async (dispatch, getState) => {
  const isSameUser = watch(getState);
  const begun = Date.now();
  const isWanted = () => Date.now() - begun < DELETION_MS;
  dispatch({ type: ENTER_NAME_CLOSE });
  try {
    await RestV2.request("deleteUserV2", { tokens }, { isWanted });
  } catch (error) {
    log("@func", "entername.onDeleteProfile err", error);
    if (isSameUser()) Toast.show(I.text("Что-то пошло не так!"));
    return;
  }
  await dispatch(func.profile.onLogout({}, func));
  Toast.show(I.text("Профиль удален!"));
};
