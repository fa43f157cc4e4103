import { adList } from "./adList";
import { adsubmission } from "./adsubmission";
import { agreements } from "./agreements";
import { captcha } from "./captcha";
import { carBuyback } from "./carBuyback";
import { carSelection } from "./carSelection";
import { chat } from "./chat";
import { creditRating } from "./creditRating";
import { delivery } from "./delivery";
import { entername } from "./entername";
import { favorites } from "./favorites";
import { fileviewer } from "./fileviewer";
import { filter } from "./filter";
import { forceupdate } from "./forceupdate";
import { gallery } from "./gallery";
import { info } from "./info";
import { infocar } from "./infocar";
import { insurePaymentSuccess } from "./insurePaymentSuccess";
import { kavoid } from "./kavoid";
import { landings } from "./landings";
import { leadFlow } from "./leadFlow";
import { listcar } from "./listcar";
import { listchat } from "./listchat";
import { news } from "./news";
import { offers } from "./offers";
import { offline } from "./offline";
import { onboarding } from "./onboarding";
import { orderInfo } from "./orderInfo";
import { pdfviewer } from "./pdfviewer";
import { personalization } from "./personalization";
import { polls } from "./polls";
import { popup } from "./popup";
import { profile } from "./profile";
import { promoOffers } from "./promoOffers";
import { rating } from "./rating";
import { report } from "./report";
import { reports } from "./reports";
import { search } from "./search";
import { secondCallForm } from "./secondCallForm";
import { sellAuto } from "./sellAuto";
import { story } from "./story";
import { subsearchedit } from "./subsearchedit";
import { suggest } from "./suggest";
import { toast } from "./toast";
import { tools } from "./tools";
import { tutorial } from "./tutorial";
import { videoviewer } from "./videoviewer";
import { wallet } from "./wallet";
import { webview } from "./webview";
import { youtubeVideo } from "./youtubeVideo";

/** What the app is made of: a new feature is one line more. */
export const features = [
  adList,
  adsubmission,
  agreements,
  captcha,
  carBuyback,
  carSelection,
  chat,
  creditRating,
  delivery,
  entername,
  favorites,
  fileviewer,
  filter,
  forceupdate,
  gallery,
  info,
  infocar,
  insurePaymentSuccess,
  kavoid,
  landings,
  leadFlow,
  listcar,
  listchat,
  news,
  offers,
  offline,
  onboarding,
  orderInfo,
  pdfviewer,
  personalization,
  polls,
  popup,
  profile,
  promoOffers,
  rating,
  report,
  reports,
  search,
  secondCallForm,
  sellAuto,
  story,
  subsearchedit,
  suggest,
  toast,
  tools,
  tutorial,
  videoviewer,
  wallet,
  webview,
  youtubeVideo,
];
