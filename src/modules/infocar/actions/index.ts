import { type Link, linkText, notBuiltAction, sends } from "@/feature";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import {
  type CarChatRequest,
  INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL,
  INFOCAR_OPEN_AD,
  INFOCAR_OPEN_DELIVERY,
  INFOCAR_OPEN_FROM_DEEPLINK,
  type ServiceRequest,
} from "../types";
import { onOpenDelivery } from "./delivery";
import { onLoadInfo } from "./load";
import { onCloseBanner } from "./onCloseBanner";
import { onCreditCarCalculate } from "./payment";

/** The last part of the link is the car. */
const onInitDeeplink: Action<Link> = (link) => async (dispatch) => {
  const { ending: uuid } = link.infoUrl;
  if (!uuid) return;
  dispatch({ type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { uuid, typeOpen: linkText(link, "type") } });
  Navigation.setScheme("chat.infocar", "listcar");
};

type Id = number | string;
interface Unpublishing {
  id: Id;
  /** The code of the reason. */
  type: string;
  /** The user's own words for the reason "other". */
  msg?: string;
}

export const infocarActions = {
  // Loading.
  onLoadInfo,
  onLoadAdInfo: notBuiltAction<{ uuid?: string; car_id: Id; is_fone?: boolean }>(),
  onInitDeeplink,
  openAdInMarket: sends(INFOCAR_OPEN_AD, ({ uuid }: { uuid: string }) => ({ id: uuid })),
  onOpenCarSimilar: notBuiltAction<{ idCar: string }>(),
  onCreditCarCalculate,
  // The user's own ad.
  onSendModeration: notBuiltAction<{ id: Id }>(),
  onUnpublishAd: notBuiltAction<Unpublishing>(),
  onDeleteAd: notBuiltAction<{ id: Id }>(),
  onOpenEditForm: notBuiltAction<{ id: Id }>(),
  // Handed on to other features.
  onFavorites: notBuiltAction<{ id?: number; uuid: string; isFavorites: boolean }>(),
  onCloseBanner,
  onOpenPromo: notBuiltAction<{ uri?: string | null; id?: string }>(),
  onOpenCarSelect: notBuiltAction(),
  onSendClickStream: notBuiltAction<{ event: string; params: { name: string; value: string }[] }>(),
  // Pictures, documents and reports.
  onOpenGallery: notBuiltAction<{ initPosition: number; renderHeader?: unknown; renderFooter?: unknown }>(),
  onOpenVideo: notBuiltAction<{ videoId?: string; place: string }>(),
  onOpenInspectionExample: notBuiltAction<{ uri?: string; title?: string }>(),
  onOpenVinReport: notBuiltAction<{ uri: string }>(),
  onOpenDiagnosticCard: notBuiltAction<{ uri: string }>(),
  onShowFreeReport: notBuiltAction(),
  onGetSimpleCarReport: notBuiltAction<{ resolve?(): void; reject?(): void }>(),
  onShare: notBuiltAction(),
  // The ways to the assistant and the seller.
  onOpenChat: notBuiltAction<CarChatRequest>(),
  onOpenChatAd: notBuiltAction<{ callback?(key: string): void }>(),
  onRequestInfo: notBuiltAction<ServiceRequest>(),
  saveLocalMessage: notBuiltAction<
    { idChat: string; id?: Id; isVin?: boolean; text: string } & Pick<ServiceRequest, "withText">
  >(),
  onCallSupport: notBuiltAction<{ phone: string }>(),
  onOpenCreditForFormV3: notBuiltAction<{ point?: string }>(),
  // Delivery.
  onOpenDelivery,
  onOpenSelectCityDelivery: sends(INFOCAR_OPEN_DELIVERY),
  onOpenAuthModalFromComplaintWidget: sends(INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    infocar: typeof infocarActions;
  }
}
