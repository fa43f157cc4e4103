import type { FeatureReducers } from "@/store/rootReducer";
import { ad } from "./adsubmission/reducer";
import { captcha } from "./captcha/reducer";
import { chat } from "./chat/reducer";
import { favorites, searchsub } from "./favorites/reducer";
import { inAppUpdate } from "./forceupdate/reducer";
import { chery, tesla } from "./landings/reducer";
import { searcher } from "./listcar/reducer";
import { news } from "./news/reducer";
import { credit } from "./offers/reducer";
import { orderInfo } from "./orderInfo/reducer";
import { polls } from "./polls/reducer";
import { employee } from "./profile/reducer";
import { promo } from "./promoOffers/reducer";
import { report } from "./report/reducer";
import { secondCall } from "./secondCallForm/reducer";
import { story } from "./story/reducer";
import { dev } from "./tools/reducer";
import { wallet } from "./wallet/reducer";

/** The slices that features own, by their place in the shared state. */
export const featureReducers: FeatureReducers = {
  ad,
  captcha,
  chat,
  chery,
  credit,
  dev,
  employee,
  favorites,
  inAppUpdate,
  news,
  orderInfo,
  polls,
  promo,
  report,
  searcher,
  searchsub,
  secondCall,
  story,
  tesla,
  wallet,
};
