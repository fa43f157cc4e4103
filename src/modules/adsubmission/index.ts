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
  ADSUBMISSION_LOAD_OPTIONS,
  ADSUBMISSION_OPEN_KAVO_ID,
  ADSUBMISSION_OPEN_THIS,
  ADSUBMISSION_PUBLISH_SUCCESS,
  ADSUBMISSION_SAVE_AD,
  type Entry,
  type Unsent,
} from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;
const { group, screen } = laterCode(() => import("./code"));
const actions = group("adsubmissionActions", {}, ["onSearchRegion", "loadBrandsCatalog", "onLoadOptions"]);
const Ad = record({}, { car_id: number, data: AdCarData, validate: record({}, { description: list(text) }) });

const entry = { at: number };
const flags = { until: number, isForReview: flag, isRefused: flag };
/** What was entered in a field has the shape of that field; nothing is there when it was cleared. */
const isSound = ([name, { value }]: [string, Entry]) => {
  const read: Record<string, unknown> = AdCarData({ [name]: value }) ?? {};
  return read[name] === value;
};
const Entries = (stored: unknown) =>
  Object.fromEntries(Object.entries(map(record(entry, flags))(stored) ?? {}).filter(isSound));
const Layers = record({}, { saved: list(Entries), sent: Entries, confirmed: Entries, draft: Entries });

/** Earlier versions kept the entries side by side, each with texts of what the server may have. */
const Flat = map(record({ ...entry, known: list(text) }, { ...flags, isBegun: flag, under: record(entry) }));
const readUnsent: Shape<Unsent> = (stored) => {
  const flat = Object.entries(Flat(stored) ?? {});
  if (flat.length === 0) return Layers(stored);
  const pick = (layer: (one: (typeof flat)[number][1]) => object | undefined) =>
    Entries(Object.fromEntries(flat.map(([name, one]) => [name, layer(one)])));
  return {
    confirmed: pick((one) => (one.isBegun ? one.under : one)),
    draft: pick((one) => (one.isBegun ? one : undefined)),
  };
};
const wizard = { ...fullScreen, ...dark, modal: { swipeToDismiss: false } };

/** The wizard in which a user offers a car. */
export const adsubmission = {
  actions: { adsubmission: actions },
  screens: { adsubmission: screen("AdsubmissionScreen") },
  personal: ["adsubmission"],
  slices: { ad },
  stays: { ad: { why: "tells which remarks on an ad were attended to here", members: ["carsEditField"] } },
  returns: {
    ad: {
      why: "the server lacks some of it",
      members: ["unsent", "targetInfoAd", "isTypeAuto", "statusCheckVin", "step"],
    },
  },
  stored: {
    ad: {
      here: ["targetInfoAd", "targetEditAd", "isEdit", "isTypeAuto", "statusCheckVin", "step"],
      shapes: {
        cars: map(Ad),
        targetInfoAd: Ad,
        targetEditAd: Ad,
        unsent: map(readUnsent),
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
    ADSUBMISSION_LOAD_OPTIONS,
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
