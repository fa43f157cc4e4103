import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { copyText } from "@/platform/clipboard";
import { Config } from "@/services/Config";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";
import { TOOLS_SAVE, TOOLS_SAVE_SUCCESS } from "../types";

/** Signs in as the user who has this permanent token. */
export const tokenLogin: Action<{ token?: string }> =
  ({ token }, func) =>
  async (dispatch, getState) => {
    if (!token || Platform.BuildType.isProd) return;
    const { kavoid, profile, search, story } = func;
    void dispatch(kavoid.clearActionForSuccessAuth({}, func));
    dispatch({ type: TOOLS_SAVE });
    try {
      if (getState().options.isAuth) await dispatch(profile.onLogout({}, func));
      await SecureStorage.setItem("token", token);
      await dispatch(kavoid.auth({}, func));
      for (const load of [search.onLoadCompilations, search.onLoadShelf, story.onLoadStories]) {
        void dispatch(load({}, func));
      }
    } finally {
      dispatch({ type: TOOLS_SAVE_SUCCESS });
    }
    await Firebase.messaging.requestUserPermission();
  };

/** Fetches the remote configuration anew, and gives its values to paste elsewhere. */
export const onUpdateConfig: Action = () => async (dispatch) => {
  dispatch({ type: TOOLS_SAVE });
  const isLoaded = await Config.loadRemote(0);
  dispatch({ type: TOOLS_SAVE_SUCCESS });
  const isCopied = isLoaded && (await copyText(Config.getConfigJSON()));
  if (isCopied) Toast.short(I.text("Конфиг обновлен и скопирован в буфер"));
  else Toast.short(I.text(isLoaded ? "Конфиг обновлен" : "Не удалось обновить конфиг"));
};
