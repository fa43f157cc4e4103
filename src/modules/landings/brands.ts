import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { images } from "@/library/theme";
import type { ImageSource } from "@/library/UI/Image";
import { CHERY_CLOSE, CHERY_OPEN, CheryActionTypes, TESLA_CLOSE, TESLA_OPEN, TeslaActionTypes } from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;

/** What a figure of a model means. */
export interface Detail {
  icon: ImageSource;
  unit: string;
}
type Details = Partial<Record<string, Detail>>;

const teslaDetails: Details = {
  distance: { icon: images.IC_DISTANCE, unit: "км" },
  speed: { icon: images.IC_SPEED, unit: "км/ч" },
  time: { icon: images.IC_TIME, unit: "сек" },
};

const cheryDetails: Details = {
  power: { icon: images.IC_CHARACTERISTICS6, unit: "л.с." },
  drive: { icon: images.IC_CHARACTERISTICS8, unit: "" },
  transmission: { icon: images.IC_CHARACTERISTICS7, unit: "" },
};

/** All in which the brands' pages differ. */
export const brands = {
  tesla: {
    key: "tesla",
    name: "Tesla",
    place: PlaceApp.tesla,
    openType: TESLA_OPEN,
    closeType: TESLA_CLOSE,
    modelType: TeslaActionTypes.SET_MODEL,
    showEvent: EVENT.TESLA_SHOW,
    /** By what was pressed. */
    points: {
      main: EVENT.TESLA_MAIN_BUTTON_PRESS,
      model: EVENT.TESLA_CAR_BUTTON_PRESS,
      noModel: EVENT.TESLA_NOMODEL_BUTTON_PRESS,
    },
    details: teslaDetails,
    /** The picture at the top is cut where the texts begin. */
    pictureHeight: 590,
  },
  chery: {
    key: "chery",
    name: "Chery",
    place: PlaceApp.chery,
    openType: CHERY_OPEN,
    closeType: CHERY_CLOSE,
    modelType: CheryActionTypes.SET_MODEL,
    showEvent: EVENT.CHERY_SHOW,
    points: {
      main: EVENT.CHERY_MAIN_BUTTON_PRESS,
      model: EVENT.CHERY_CAR_BUTTON_PRESS,
      noModel: EVENT.CHERY_NOMODEL_BUTTON_PRESS,
    },
    details: cheryDetails,
    pictureHeight: 440,
  },
} as const;

export type Brand = (typeof brands)[keyof typeof brands];
