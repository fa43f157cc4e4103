import { ClientTokenType, RestV2 } from "@/api";
import { isLogFile, log } from "@/library/log";
import { files } from "@/platform/files";
import { Clickstream } from "@/services/Clickstream";
import { PushSender } from "@/services/PushSender";
import { Socket } from "@/services/Socket";
import type { Action } from "@/store/types";
import { PROFILE_LOGOUT, PROFILE_LOGOUT_LOADING, PROFILE_LOGOUT_LOADING_SUCCESS } from "../types";

/**
 * Signs the user out at once, whatever the network, the disk and the server do, and shows the app as a guest sees it. The
 * server is told aside.
 */
export const onLogout: Action<{ isEnded?: boolean }> = (params, func) => async (dispatch, getState) => {
  dispatch({ type: PROFILE_LOGOUT_LOADING });
  const { id: userId } = getState().user;
  const tokens = RestV2.getTokens([ClientTokenType.Permanent, ClientTokenType.JWT]);
  void RestV2.logoutClient();
  Socket.logoutClient();
  dispatch({ type: PROFILE_LOGOUT, payload: params });
  // Some of it waits longer than for the login: until the user has told his name.
  void dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
  Clickstream.updateUserInfo({});
  // They quote his messages, and would open his chats.
  PushSender.deleteGroupNotification();
  // What he has opened lies on the device.
  files.remove((name) => !isLogFile(name)).catch((error) => log("@func", "profile.onLogout", String(error)));
  dispatch({ type: PROFILE_LOGOUT_LOADING_SUCCESS });

  void dispatch(func.listchat.createLocalChat({}, func));
  void dispatch(func.search.onLoadCompilations({}, func));
  void dispatch(func.app.geolocateUser());
  void dispatch(func.kavoid.unregisterDevice({ userId, ...(await tokens) }, func));
};
