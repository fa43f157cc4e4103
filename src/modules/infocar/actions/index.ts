import { sends } from "@/feature";
import { INFOCAR_OPEN_DELIVERY, INFOCAR_OPEN_LIST_CAR } from "../types";
import { onOpenAuthModalFromComplaintWidget } from "./complaint";
import { onCallSupport, onOpenChat, onOpenChatAd, onRequestInfo, saveLocalMessage } from "./contact";
import { onCheckCredit, onOpenCredit, onOpenCreditForFormV3 } from "./credit";
import { onOpenDelivery } from "./delivery";
import { onFavorites, onOpenCarSelect, onOpenPromo, onSendClickStream } from "./handOver";
import { onLoadInfo } from "./load";
import { onOpenDiagnosticCard, onOpenGallery, onOpenInspectionExample, onOpenVideo, onOpenVinReport } from "./media";
import { onCloseBanner } from "./onCloseBanner";
import { onInitDeeplink, onOpenCarSimilar, openAdInMarket } from "./open";
import { getNormalFormat, onDeleteAd, onLoadAdInfo, onOpenEditForm, onSendModeration, onUnpublishAd } from "./ownAd";
import { onCreditCarCalculate } from "./payment";
import { onGetSimpleCarReport, onShowFreeReport } from "./report";
import { onShare } from "./share";

export const infocarActions = {
  // Loading.
  onLoadInfo,
  onLoadAdInfo,
  getNormalFormat,
  onInitDeeplink,
  openAdInMarket,
  onOpenCarSimilar,
  onCreditCarCalculate,
  // The user's own ad.
  onSendModeration,
  onUnpublishAd,
  onDeleteAd,
  onOpenEditForm,
  // Handed on to other features.
  onFavorites,
  onCloseBanner,
  onOpenPromo,
  onOpenCarSelect,
  onOpenListCar: sends(INFOCAR_OPEN_LIST_CAR, () => ({ filter: {} })),
  onSendClickStream,
  // Pictures, documents and reports.
  onOpenGallery,
  onOpenVideo,
  onOpenInspectionExample,
  onOpenVinReport,
  onOpenDiagnosticCard,
  onShowFreeReport,
  onGetSimpleCarReport,
  onShare,
  // The ways to the assistant and the seller.
  onOpenChat,
  onOpenChatAd,
  onRequestInfo,
  saveLocalMessage,
  onCallSupport,
  onOpenCredit,
  onCheckCredit,
  onOpenCreditForFormV3,
  // Delivery.
  onOpenDelivery,
  onOpenSelectCityDelivery: sends(INFOCAR_OPEN_DELIVERY),
  onOpenAuthModalFromComplaintWidget,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    infocar: typeof infocarActions;
  }
}
