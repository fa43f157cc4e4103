import { log } from "@/library/log";
import { Clickstream } from "@/services/Clickstream";
import type { Action } from "@/store/types";
import {
  PROFILE_LOGOUT,
  PROFILE_LOGOUT_LOADING,
  PROFILE_LOGOUT_LOADING_FAILED,
  PROFILE_LOGOUT_LOADING_SUCCESS,
} from "../types";

/** Signs the user out, here and on the server, and shows the app as a guest sees it. */
export const onLogout: Action = (_params, func) => async (dispatch) => {
  dispatch({ type: PROFILE_LOGOUT_LOADING });
  try {
    await dispatch(func.kavoid.unregisterDevice({}, func));
    dispatch({ type: PROFILE_LOGOUT });
    void dispatch(func.listchat.createLocalChat({}, func));
    void dispatch(func.search.onLoadCompilations({}, func));
    Clickstream.updateUserInfo({});
    dispatch({ type: PROFILE_LOGOUT_LOADING_SUCCESS });
  } catch (error) {
    log("@func", "profile.onLogout err", error);
    dispatch({ type: PROFILE_LOGOUT_LOADING_FAILED });
  }
};
