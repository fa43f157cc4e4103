import { AD_LIST_LOAD_INIT, AD_LIST_LOAD_NEXT } from "@/modules/adList/types";
import {
  ADSUBMISSION_CHECK_VIN,
  ADSUBMISSION_LOAD_BRANDS_CATALOG,
  ADSUBMISSION_LOAD_CITIES,
  ADSUBMISSION_LOAD_DICTIONARIE,
  ADSUBMISSION_SAVE_AD,
} from "@/modules/adsubmission/types";
import { CHAT_LOAD_INIT_MESSAGE, CHAT_LOAD_MESSAGE, CHAT_START_BOT } from "@/modules/chat/types";
import { ENTERNAME_DEACTIVATE_ACCOUNT, ENTERNAME_LOAD_USER_SETTINGS } from "@/modules/entername/types";
import {
  FAVORITES_GET_TITLE_SEARCH_SUB,
  FAVORITES_LOAD_CARS,
  FAVORITES_LOAD_SEARCH_SUB,
  FAVORITES_SAVE_SEARCH_SUB,
} from "@/modules/favorites/types";
import {
  FILTER_CHECK_CARS,
  FILTER_LOAD_BRANDS,
  FILTER_LOAD_DICTIONARIE_BRANDS,
  FILTER_LOAD_OPTIONS,
  FILTER_LOAD_REGIONS,
} from "@/modules/filter/types";
import { INFO_CAR_LOAD_SIMILAR_CARS, INFOCAR_CREDIT_GENERATED_LINK, INFOCAR_LOAD_INFO } from "@/modules/infocar/types";
import { KAVOID_STEP_ONE, KAVOID_STEP_TWO } from "@/modules/kavoid/types";
import { LISTCAR_INIT_LOAD_CARS, LISTCAR_LOAD_CARS, LISTCAR_LOAD_CARS_RECOMMENDATIONS } from "@/modules/listcar/types";
import { LISTCHAT_LOAD, LISTCHAT_LOAD_DEFAULT_CHATS } from "@/modules/listchat/types";
import { OFFERS_GET_CREDIT_STATUSES } from "@/modules/offers/types";
import { ORDER_INFO_LOAD_LEGAL_TEXTS } from "@/modules/orderInfo/types";
import { PROFILE_LOGOUT_LOADING } from "@/modules/profile/types";
import { RATING_SEND_RATING } from "@/modules/rating/types";
import { REPORT_INIT } from "@/modules/report/types";
import { REPORTS_LOAD_INIT_REFRESH } from "@/modules/reports/types";
import { SEARCH_LOAD_SHELF } from "@/modules/search/types";
import { SECOND_CALL_SEND_FORM } from "@/modules/secondCallForm/types";
import { STORY_LOAD_STORY } from "@/modules/story/types";
import { SUGGEST_SEARCH } from "@/modules/suggest/types";
import { TOOLS_SAVE } from "@/modules/tools/types";
import { WALLET_GET_TRANSACTIONS } from "@/modules/wallet/types";
import type { PlainAction } from "../types";

/** The requests whose progress screens show. Background loads are not among them. */
const FAMILIES = new Set<string>([
  FAVORITES_LOAD_SEARCH_SUB,
  FAVORITES_LOAD_CARS,
  FAVORITES_GET_TITLE_SEARCH_SUB,
  FAVORITES_SAVE_SEARCH_SUB,
  CHAT_START_BOT,
  INFOCAR_LOAD_INFO,
  INFO_CAR_LOAD_SIMILAR_CARS,
  INFOCAR_CREDIT_GENERATED_LINK,
  ADSUBMISSION_SAVE_AD,
  ADSUBMISSION_LOAD_CITIES,
  ADSUBMISSION_CHECK_VIN,
  ADSUBMISSION_LOAD_BRANDS_CATALOG,
  ADSUBMISSION_LOAD_DICTIONARIE,
  AD_LIST_LOAD_NEXT,
  AD_LIST_LOAD_INIT,
  REPORT_INIT,
  REPORTS_LOAD_INIT_REFRESH,
  TOOLS_SAVE,
  RATING_SEND_RATING,
  CHAT_LOAD_INIT_MESSAGE,
  CHAT_LOAD_MESSAGE,
  FILTER_LOAD_DICTIONARIE_BRANDS,
  FILTER_LOAD_REGIONS,
  FILTER_LOAD_OPTIONS,
  FILTER_LOAD_BRANDS,
  FILTER_CHECK_CARS,
  KAVOID_STEP_ONE,
  KAVOID_STEP_TWO,
  LISTCAR_LOAD_CARS,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS,
  LISTCAR_INIT_LOAD_CARS,
  LISTCHAT_LOAD,
  LISTCHAT_LOAD_DEFAULT_CHATS,
  SUGGEST_SEARCH,
  PROFILE_LOGOUT_LOADING,
  OFFERS_GET_CREDIT_STATUSES,
  WALLET_GET_TRANSACTIONS,
  STORY_LOAD_STORY,
  ENTERNAME_LOAD_USER_SETTINGS,
  ENTERNAME_DEACTIVATE_ACCOUNT,
  ORDER_INFO_LOAD_LEGAL_TEXTS,
  SEARCH_LOAD_SHELF,
  SECOND_CALL_SEND_FORM,
]);

const END = /_SUCCESS|_FAILD|_FAILED/;

/** Which requests are under way, by the type of the action that starts them. */
export function loaded(state: Record<string, boolean> = {}, { type }: PlainAction): Record<string, boolean> {
  const family = type.replace("_SUCCESS", "").replace("_FAILD", "").replace("_FAILED", "");
  return FAMILIES.has(family) ? { ...state, [family]: !END.test(type) } : state;
}
