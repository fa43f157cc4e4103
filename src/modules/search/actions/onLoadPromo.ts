import { type PromoModal, RestV2 } from "@/api";
import { log } from "@/library/log";
import type { PromoModalInfo } from "@/modules/search/types";
import { compareVersions } from "@/services/AppUpdater";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { Action } from "@/store/types";
import { SEARCH_LOAD_PROMO, SEARCH_LOAD_PROMO_SUCCESS } from "../types";

const GROUP_TYPES = new Map([
  ["BODY", "main"],
  ["BOTTOM", "bottom"],
  ["HEADER", "header"],
]);

function isShown({ isActiveApp, remoteConfig, appVersion }: PromoModal): boolean {
  if (!isActiveApp || !appVersion || compareVersions(appVersion, Platform.viewVersion) > 0) return false;
  const flags = new Map<string, unknown>(Object.entries(Config.config.boolean));
  return !remoteConfig || flags.get(remoteConfig) !== false;
}

const toInfo = ({ id, alias, blocks }: PromoModal): PromoModalInfo => ({
  id,
  alias,
  blocks: (blocks ?? [])
    .filter(({ isApp }) => isApp)
    .map(({ group, groupValue, isWeb: _isWeb, isApp: _isApp, ...block }) => ({
      ...block,
      groupValue: { ...groupValue, type: GROUP_TYPES.get(group) },
    })),
});

/** What the car list may lay over itself, by name. */
export const onLoadPromo: Action = () => async (dispatch) => {
  dispatch({ type: SEARCH_LOAD_PROMO });
  try {
    const { modals } = await RestV2.request("getPromoModals");
    const shown = modals.filter(isShown).map((modal) => [modal.alias ?? "", toInfo(modal)]);
    dispatch({ type: SEARCH_LOAD_PROMO_SUCCESS, payload: { modalsPromo: Object.fromEntries(shown) } });
  } catch (error) {
    log("@func", "search.onLoadPromo err", error);
  }
};
