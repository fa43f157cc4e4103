import type { Id } from "@/api";
import type { AdCar, AdSlice } from "@/modules/adsubmission/types";
import type { UnpublishReason } from "@/store/slices";

export const AD_LIST_OPEN_SCREEN = "Adlist/AD_LIST_OPEN_SCREEN";
export const AD_LIST_OPEN_INFO_CAR = "Adlist/AD_LIST_OPEN_INFO_CAR";
export const AD_LIST_OPEN_AD_EDIT = "Adlist/AD_LIST_OPEN_AD_EDIT";
export const AD_LIST_LOAD_INIT = "Adlist/AD_LIST_LOAD_INIT";
export const AD_LIST_LOAD_INIT_SUCCESS = "Adlist/AD_LIST_LOAD_INIT_SUCCESS";
export const AD_LIST_LOAD_INIT_FAILD = "Adlist/AD_LIST_LOAD_INIT_FAILD";
export const AD_LIST_LOAD_INIT_FON = "Adlist/AD_LIST_LOAD_INIT_FON";
export const AD_LIST_LOAD_INIT_FON_SUCCESS = "Adlist/AD_LIST_LOAD_INIT_FON_SUCCESS";
export const AD_LIST_LOAD_INIT_FON_FAILD = "Adlist/AD_LIST_LOAD_INIT_FON_FAILD";
export const AD_LIST_LOAD_NEXT = "Adlist/AD_LIST_LOAD_NEXT";
export const AD_LIST_LOAD_NEXT_SUCCESS = "Adlist/AD_LIST_LOAD_NEXT_SUCCESS";
export const AD_LIST_LOAD_NEXT_FAILD = "Adlist/AD_LIST_LOAD_NEXT_FAILD";
export const AD_LIST_UNPUBLISH = "Adlist/AD_LIST_UNPUBLISH";
export const AD_LIST_UNPUBLISH_SUCCESS = "Adlist/AD_LIST_UNPUBLISH_SUCCESS";
export const AD_LIST_UNPUBLISH_FAILD = "Adlist/AD_LIST_UNPUBLISH_FAILD";
export const AD_LIST_PUBLISH = "Adlist/AD_LIST_PUBLISH";
export const AD_LIST_PUBLISH_SUCCESS = "Adlist/AD_LIST_PUBLISH_SUCCESS";
export const AD_LIST_PUBLISH_FAILD = "Adlist/AD_LIST_PUBLISH_FAILD";
export const AD_LIST_DELETE_CAR = "Adlist/AD_LIST_DELETE_CAR";
export const AD_LIST_DELETE_CAR_SUCCESS = "Adlist/AD_LIST_DELETE_CAR_SUCCESS";
export const AD_LIST_DELETE_CAR_FALID = "Adlist/AD_LIST_DELETE_CAR_FALID";
export const AD_LIST_CLOSE = "Adlist/AD_LIST_CLOSE";
export const AD_LIST_CREATE_NEW = "Adlist/AD_LIST_CREATE_NEW";
export const AD_LIST_UPDATE_TOP_AD = "Adlist/AD_LIST_UPDATE_TOP_AD";
export const AD_LIST_UPDATE_TOP_AD_SUCCESS = "Adlist/AD_LIST_UPDATE_TOP_AD_SUCCESS";
export const AD_LIST_CLOSE_INFO_AD = "Adlist/AD_LIST_CLOSE_INFO_AD";
export const AD_LIST_INIT_DEEPLINK = "Adlist/AD_LIST_INIT_DEEPLINK";
export const AD_LIST_SET_UNPUBLISH_REASONS = "Adlist/AD_LIST_SET_UNPUBLISH_REASONS";

declare module "@/store/payloads" {
  interface Payloads {
    [AD_LIST_OPEN_SCREEN]: undefined;
    [AD_LIST_OPEN_INFO_CAR]: { car_id: Id; uuid?: string };
    /** `isEdit`: whether the wizard was editing an ad before. */
    [AD_LIST_OPEN_AD_EDIT]: { targetAd: AdCar; isEdit?: boolean };
    [AD_LIST_CREATE_NEW]: undefined;
    [AD_LIST_LOAD_INIT]: undefined;
    [AD_LIST_LOAD_INIT_SUCCESS]: Pick<AdSlice, "cars" | "total_count">;
    [AD_LIST_LOAD_INIT_FAILD]: undefined;
    [AD_LIST_LOAD_INIT_FON]: undefined;
    [AD_LIST_LOAD_INIT_FON_SUCCESS]: Pick<AdSlice, "cars" | "total_count">;
    [AD_LIST_LOAD_INIT_FON_FAILD]: undefined;
    [AD_LIST_LOAD_NEXT]: undefined;
    [AD_LIST_LOAD_NEXT_SUCCESS]: Pick<AdSlice, "cars" | "total_count">;
    [AD_LIST_LOAD_NEXT_FAILD]: undefined;
    [AD_LIST_CLOSE]: undefined;
    [AD_LIST_CLOSE_INFO_AD]: undefined;
    [AD_LIST_INIT_DEEPLINK]: undefined;
    [AD_LIST_PUBLISH]: undefined;
    [AD_LIST_PUBLISH_SUCCESS]: { id: Id };
    [AD_LIST_PUBLISH_FAILD]: undefined;
    [AD_LIST_UNPUBLISH]: undefined;
    [AD_LIST_UNPUBLISH_SUCCESS]: { id: Id };
    [AD_LIST_UNPUBLISH_FAILD]: undefined;
    [AD_LIST_DELETE_CAR]: undefined;
    [AD_LIST_DELETE_CAR_SUCCESS]: { id: Id };
    [AD_LIST_DELETE_CAR_FALID]: undefined;
    [AD_LIST_UPDATE_TOP_AD]: undefined;
    [AD_LIST_UPDATE_TOP_AD_SUCCESS]: { cars: AdSlice["cars"] };
    [AD_LIST_SET_UNPUBLISH_REASONS]: { unpublishReasons?: UnpublishReason[] };
  }
}
