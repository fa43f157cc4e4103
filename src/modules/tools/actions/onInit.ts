import { log } from "@/library/log";
import { device } from "@/platform/device";
import { productSettings } from "@/platform/productSettings";
import { Config } from "@/services/Config";
import { FirstScreen } from "@/services/FirstScreen";
import { Platform } from "@/services/Platform";
import type { Action } from "@/store/types";
import { type ApiStand, TOOLS_SAVE_DEFAULT } from "../types";

/** Where test builds look for their servers until a developer has chosen others. */
const firstStand = (): ApiStand => device.server ?? { scheme: "https", host: productSettings.stagingApiHost };

/** Runs before the app asks for anything: test builds go on with the stand that a developer has chosen. */
export const onInit: Action = (_params, func) => async (dispatch, getState) => {
  if (!Platform.BuildType.isProd) {
    const { app, dev } = getState();
    const { scheme, host } = dev.defaultUrl;
    const stand = !app.isFirstRun && scheme && host ? { scheme, host } : firstStand();
    Config.setConfigUrl(stand);
    dispatch({ type: TOOLS_SAVE_DEFAULT, payload: { defaultUrl: stand } });
  }
  // What these read is only shown: their code needn't come before the first screen.
  void FirstScreen.stands.reached().then(() => {
    for (const learn of [func.tools.getInfoDevice, func.tools.loadDevInfo]) {
      dispatch(learn({}, func)).catch((error) => log("@func", "tools.onInit", String(error)));
    }
  });
};
