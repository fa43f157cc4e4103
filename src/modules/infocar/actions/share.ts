import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { copyText } from "@/platform/clipboard";
import { files } from "@/platform/files";
import { webHost } from "@/platform/productSettings";
import { Config } from "@/services/Config";
import { getStandTypeByApiEndpoint } from "@/services/Config/stands";
import type { Action } from "@/store/types";
import { carOfPress, carPath } from "../shown";
import { INFOCAR_SHARE_BTN } from "../types";

/** The web site beside the API servers that the app talks to. */
function siteOrigin(): string {
  const { host } = Config.config.url;
  const isTestStand = getStandTypeByApiEndpoint(`http://${host}`, Config) === "dev";
  return isTestStand ? `http://${host.replace("api", "client")}` : `https://${webHost}`;
}

/** Offers the address of the car's page to other apps. */
export const onShare: Action = () => async (dispatch, getState) => {
  const car = carOfPress(getState());
  if (!car) return;
  dispatch({ type: INFOCAR_SHARE_BTN, payload: { is_new: car.is_new } });
  const url = siteOrigin() + carPath(car);
  try {
    if (await files.shareLink(url)) return;
    Toast.short(I.text((await copyText(url)) ? "Ссылка скопирована" : "Не удалось скопировать ссылку"));
  } catch (error) {
    log("@func", "infocar.onShare err", String(error));
  }
};
