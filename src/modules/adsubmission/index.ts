import { AdCarData } from "@/api/records";
import { close, dark, dismissModal, event, type Feature, fullScreen, laterCode, modal, on } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { flag, list, map, number, record, type Shape, text } from "@/library/Utils/shapes";
import { AD_LIST_OPEN_AD_EDIT } from "@/modules/adList/types";
import { PROFILE_NEW_AD, PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import { Analytics } from "@/services/Analytics";
import { FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS } from "@/store/app/types";
import { ad } from "./reducer";
import {
  ADSUBMISSION_CHECK_VIN,
  ADSUBMISSION_CHECK_VIN_UPDATE_STATE,
  ADSUBMISSION_CLOSE,
  ADSUBMISSION_LOAD_BRANDS_CATALOG,
  ADSUBMISSION_LOAD_CITIES,
  ADSUBMISSION_LOAD_DICTIONARIE,
  ADSUBMISSION_LOAD_GANARATIONS_CATALOG,
  ADSUBMISSION_LOAD_MODELS_CATALOG,
  ADSUBMISSION_OPEN_KAVO_ID,
  ADSUBMISSION_OPEN_THIS,
  ADSUBMISSION_PUBLISH_SUCCESS,
  ADSUBMISSION_SAVE_AD,
  type Entries,
  type Entry,
} from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;
const { group, screen } = laterCode(() => import("./code"));
const actions = group("adsubmissionActions", {}, ["onSearchRegion", "loadBrandsCatalog", "onLoadOptions"]);
const Ad = record({}, { car_id: number, data: AdCarData, validate: record({}, { description: list(text) }) });

const Confirmed = record({ at: number, known: list(text) }, { isForReview: flag });
const File = record({
  uri: text,
  fileType: text,
  fileExtension: text,
  properties: record({ name: text, fileSize: number }),
});
const EntryOfAny = record(
  { at: number, known: list(text) },
  { isBegun: flag, isRefused: flag, isForReview: flag, isSaved: flag, under: Confirmed, files: list(File) },
);
/** What was entered in a field has the shape of that field; nothing is there when it was cleared. */
const readEntries: Shape<Entries> = (stored) => {
  const entries = Object.entries(map(EntryOfAny)(stored) ?? {}).filter(([name, { value }]: [string, Entry]) => {
    const read: Record<string, unknown> = AdCarData({ [name]: value }) ?? {};
    return read[name] === value;
  });
  return Object.fromEntries(entries);
};
const wizard = { ...fullScreen, ...dark, modal: { swipeToDismiss: false } };

/** The wizard in which a user offers a car. */
export const adsubmission = {
  actions: { adsubmission: actions },
  screens: { adsubmission: screen("AdsubmissionScreen") },
  slices: { ad },
  stays: { ad: { why: "tells which remarks on an ad were attended to here", members: ["carsEditField"] } },
  stored: {
    ad: {
      here: ["targetInfoAd", "targetEditAd", "isEdit", "isTypeAuto", "statusCheckVin", "step"],
      shapes: {
        cars: map(Ad),
        targetInfoAd: Ad,
        targetEditAd: Ad,
        unsent: map(readEntries),
        carsEditField: map(record({ status: text, fields: list(text) })),
      },
    },
  },
  open: {
    ad: {
      why: "says nothing of the car or its owner",
      members: ["step", "statusCheckVin", "isEdit", "isTypeAuto", "total_count"],
    },
  },
  busy: [
    ADSUBMISSION_SAVE_AD,
    ADSUBMISSION_LOAD_CITIES,
    ADSUBMISSION_CHECK_VIN,
    ADSUBMISSION_LOAD_BRANDS_CATALOG,
    ADSUBMISSION_LOAD_MODELS_CATALOG,
    ADSUBMISSION_LOAD_GANARATIONS_CATALOG,
    ADSUBMISSION_LOAD_DICTIONARIE,
  ],
  nav: {
    ...on(
      [FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS, ADSUBMISSION_OPEN_THIS, PROFILE_OPEN_AD_SUBMISSION],
      modal("adsubmission", { options: wizard }),
    ),
    [AD_LIST_OPEN_AD_EDIT]: modal("adsubmission", {
      options: wizard,
      before: close("gallery"),
    }),
    // A link may lead to a new ad from the middle of another one.
    ...on([ADSUBMISSION_CLOSE, PROFILE_NEW_AD], dismissModal("adsubmission")),
  },
  reports: {
    [ADSUBMISSION_OPEN_KAVO_ID]: event(EVENT.KAVO_ID, () => ({ label: "from_adsubmission" })),
    [ADSUBMISSION_OPEN_THIS]: event(EVENT.ADFORM_OPEN_PRESS, ({ isEdit = false }) => ({
      label: "from_chat",
      isEdit,
      isNew: true,
    })),
    [ADSUBMISSION_CHECK_VIN_UPDATE_STATE]({ statusCheckVin, isEdit }) {
      if (statusCheckVin === "success") Analytics.customEvent(EVENT.ADFORM_VIN_SUCCESS, { isEdit });
      else if (statusCheckVin !== "none")
        Analytics.customEvent(EVENT.ADFORM_VIN_ERROR, { label: statusCheckVin, isEdit });
    },
    [ADSUBMISSION_PUBLISH_SUCCESS]: event(EVENT.ADFORM_PUBLISH_SUCCESS, ({ isEdit }) => ({ isEdit })),
  },
  links: { urlsAdSubmission: actions.onInitDeeplink },
} satisfies Feature;
