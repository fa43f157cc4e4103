import type { Car, CarReport, Id } from "@/api";
import type { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import type { AdStatus } from "@/library/Utils/status";
import type { MessageCompanion } from "@/modules/chat/types";
import type { ViewedFile } from "@/modules/fileviewer/types";
import type { GalleryRequest } from "@/modules/gallery/types";
import type { SignInRequest } from "@/modules/kavoid/types";
import type { ListRequest } from "@/modules/listcar/types";
import type { PdfDocument } from "@/modules/pdfviewer/types";
import type { ToastMessage, WebPage } from "@/store/app/types";
import type { CarMap, OpenCar } from "@/store/slices";

export const INFOCAR_LOAD_INFO = "Infocar/INFOCAR_LOAD_INFO";
export const INFOCAR_LOAD_INFO_SUCCESS = "Infocar/INFOCAR_LOAD_INFO_SUCCESS";
export const INFOCAR_LOAD_INFO_FAILD = "Infocar/INFOCAR_LOAD_INFO_FAILD";
export const INFOCAR_LOAD_DELEVERY = "Infocar/INFOCAR_LOAD_DELEVERY";
export const INFOCAR_LOAD_DELEVERY_SUCCESS = "Infocar/INFOCAR_LOAD_DELEVERY_SUCCESS";
export const INFOCAR_LOAD_DELEVERY_FAILD = "Infocar/INFOCAR_LOAD_DELEVERY_FAILD";
export const INFOCAR_ANALITICS_OPEN_CHAT = "Infocar/INFOCAR_ANALITICS_OPEN_CHAT";
export const INFOCAR_OPEN_GALLERY = "Infocar/INFOCAR_OPEN_GALLERY";
export const INFOCAR_OPEN_PDF = "Infocar/INFOCAR_OPEN_PDF";
export const INFOCAR_OPEN_FILE_VIEWER = "Infocar/INFOCAR_OPEN_FILE_VIEWER";
export const INFOCAR_OPEN_DELIVERY = "Infocar/INFOCAR_OPEN_DELIVERY";
export const INFOCAR_OPEN_WEB_VIEW = "Infocar/INFOCAR_OPEN_WEB_VIEW";
export const INFOCAR_OPEN_CHAT = "Infocar/INFOCAR_OPEN_CHAT";
export const INFOCAR_CLOSE = "Infocar/INFOCAR_CLOSE";
export const INFOCAR_CREATE_LOCAL_EVENT = "Infocar/INFOCAR_CREATE_LOCAL_EVENT";
export const INFOCAR_OPEN_FROM_DEEPLINK = "Infocar/INFOCAR_OPEN_FROM_DEEPLINK";
export const INFOCAR_SHARE_BTN = "Infocar/INFOCAR_SHARE_BTN";
export const INFOCAR_OPEN_SAFE_DEAL = "Infocar/INFOCAR_OPEN_SAFE_DEAL";
export const INFOCAR_SHOW_TOAST = "Infocar/INFOCAR_SHOW_TOAST";
export const GET_SIMPLE_REPORT = "Infocar/GET_SIMPLE_REPORT";
export const INFOCAR_REPORT_OPEN = "Infocar/INFOCAR_REPORT_OPEN";
export const INFOCAR_CLOSE_BANNER = "Infocar/INFOCAR_CLOSE_BANNER";
export const INFOCAR_CARS_EDIT_FIELD_RESET = "Infocar/INFOCAR_CARS_EDIT_FIELD_RESET";
export const INFO_CAR_LOAD_SIMILAR_CARS = "Infocar/INFO_CAR_LOAD_SIMILAR_CARS";
export const INFO_CAR_LOAD_SIMILAR_CARS_SUCCESS = "Infocar/INFO_CAR_LOAD_SIMILAR_CARS_SUCCESS";
export const INFO_CAR_LOAD_SIMILAR_CARS_FAILED = "Infocar/INFO_CAR_LOAD_SIMILAR_CARS_FAILED";
export const INFO_CAR_OPEN_SIMILAR_CAR = "Infocar/INFO_CAR_OPEN_SIMILAR_CAR";
export const INFOCAR_OPEN_AD = "Infocar/INFOCAR_OPEN_AD";
export const INFOCAR_CREDIT_GENERATED_LINK = "Infocar/INFOCAR_CREDIT_GENERATED_LINK";
export const INFOCAR_CREDIT_GENERATED_LINK_SUCCESS = "Infocar/INFOCAR_CREDIT_GENERATED_LINK_SUCCESS";
export const INFOCAR_CREDIT_GENERATED_LINK_FAILD = "Infocar/INFOCAR_CREDIT_GENERATED_LINK_FAILD";
export const INFOCAR_OPEN_LIST_CAR = "Infocar/INFOCAR_OPEN_LIST_CAR";
export const INFOCAR_CHANGE_CREDIT_PAYMENT = "Infocar/INFOCAR_CHANGE_CREDIT_PAYMENT";
export const INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL = "Infocar/INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL";

declare module "@/store/payloads" {
  interface Payloads {
    [INFOCAR_LOAD_INFO]: undefined;
    /** `isMissing`: the server knows of no such car. */
    [INFOCAR_LOAD_INFO_FAILD]: { isMissing?: boolean } | undefined;
    [INFOCAR_LOAD_DELEVERY]: undefined;
    [INFOCAR_LOAD_DELEVERY_FAILD]: undefined;
    [INFOCAR_CREDIT_GENERATED_LINK]: undefined;
    [INFOCAR_CREDIT_GENERATED_LINK_SUCCESS]: undefined;
    [INFOCAR_CREDIT_GENERATED_LINK_FAILD]: undefined;
    [INFO_CAR_LOAD_SIMILAR_CARS]: undefined;
    [INFO_CAR_LOAD_SIMILAR_CARS_FAILED]: undefined;
    [INFO_CAR_OPEN_SIMILAR_CAR]: { id: string; idCar: string; targetCar?: Partial<Car> };
    [INFO_CAR_LOAD_SIMILAR_CARS_SUCCESS]: { similarCars: CarMap };
    [INFOCAR_LOAD_INFO_SUCCESS]: { car: OpenCar; id: string };
    [INFOCAR_LOAD_DELEVERY_SUCCESS]: { delivery: OpenCar["delivery"]; id: string };
    [INFOCAR_ANALITICS_OPEN_CHAT]: {
      type: string;
      idCar?: Id;
      carUuid?: string;
      userID?: Id;
      isNew?: boolean;
      loginType?: string;
    };
    [INFOCAR_OPEN_GALLERY]: GalleryRequest;
    [INFOCAR_OPEN_PDF]: PdfDocument;
    [INFOCAR_OPEN_FILE_VIEWER]: ViewedFile;
    [INFOCAR_OPEN_DELIVERY]: undefined;
    [INFOCAR_OPEN_WEB_VIEW]: WebPage;
    [INFOCAR_OPEN_CHAT]: { carUuid?: string; isNew?: boolean; userId?: Id; loginType?: string } | undefined;
    [INFOCAR_CLOSE]: undefined;
    [INFOCAR_OPEN_FROM_DEEPLINK]: { uuid: string; typeOpen?: string };
    [INFOCAR_SHARE_BTN]: { is_new?: boolean };
    [INFOCAR_OPEN_SAFE_DEAL]: undefined;
    [INFOCAR_SHOW_TOAST]: ToastMessage;
    [GET_SIMPLE_REPORT]: { reportId: number; uuid: string } & Omit<CarReport, "id">;
    [INFOCAR_REPORT_OPEN]: { targetIdReport: number | string };
    [INFOCAR_CLOSE_BANNER]: { id: string };
    [INFOCAR_OPEN_AD]: { id: string };
    [INFOCAR_CREATE_LOCAL_EVENT]: { id: string; nameAction: string; paramsAction: object };
    [INFOCAR_CARS_EDIT_FIELD_RESET]: { id: Id; status: AdStatus };
    [INFOCAR_CHANGE_CREDIT_PAYMENT]: { monthPayment?: number };
    [INFOCAR_OPEN_LIST_CAR]: ListRequest;
    [INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL]: SignInRequest | undefined;
  }
}

/** What the clickstream is told of the buttons that ask for a report. */
export const ClickstreamInfoParam = {
  GetReportPromo: "get_report_promo",
  GetReportVin: "get_report_vin",
  GetReportInspect: "get_report_inspect",
} as const;

/** A first message to the assistant. Without a `type` it is `customMsg`. */
export interface ServiceRequest {
  type?: (typeof CAR_INFO_BTN_TYPE)[keyof typeof CAR_INFO_BTN_TYPE];
  customMsg?: string;
  withText?: MessageCompanion;
  subject?: string;
  /** For leads. */
  from_label?: string;
  point?: string;
  info?: string;
  /** The chat comes over the card, which else closes. */
  isFromListcar?: boolean;
}

/** How a chat about the open car begins. */
export interface CarChatRequest extends Omit<ServiceRequest, "customMsg"> {
  /** Told the chat's key once its messages are there. */
  callback?(key: string): void;
  skip_welcome_message?: boolean;
  /** Told to analytics unless false. */
  analytics?: boolean;
  sendMessage?: string;
}
