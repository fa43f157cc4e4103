import { event, type Feature, laterCode } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { onLogout } from "./actions/onLogout";
import { employee } from "./reducer";
import {
  EmployeeActionTypes,
  PROFILE_LOGOUT_LOADING,
  PROFILE_OPEN_AD_LIST,
  PROFILE_OPEN_AD_SUBMISSION,
  PROFILE_OPEN_AGREEMENT,
  PROFILE_OPEN_KAVO_ID,
  PROFILE_OPEN_RATING,
  PROFILE_OPEN_REPORTS,
} from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;

const { group, screen } = laterCode(() => import("./code"));

/** The user's own page. */
export const profile = {
  // A refused token signs the user out before the rest of the code is there, and nobody waits for that offline.
  actions: { profile: group("profileActions", { onLogout }) },
  screens: { profile: screen("ProfileScreen") },
  slices: { employee },
  stays: { employee: { why: "a number is sent once for each device" } },
  stored: { employee: { only: ["isEmployeeNumberSent"] } },
  open: { employee: { why: "only says that a number was sent" } },
  busy: [PROFILE_LOGOUT_LOADING],
  reports: {
    [PROFILE_OPEN_KAVO_ID]: event(EVENT.KAVO_ID, () => ({ label: "from_profile" })),
    [PROFILE_OPEN_RATING]: event(EVENT.RATING_SHOW_RATING_POPUP),
    [PROFILE_OPEN_REPORTS]: event(EVENT.PROFILE_OPEN_REPORTS),
    [PROFILE_OPEN_AD_LIST]: event(EVENT.PROFILE_OPEN_ADS),
    [PROFILE_OPEN_AGREEMENT]: event(EVENT.PROFILE_OPEN_AGREEMENTS),
    [PROFILE_OPEN_AD_SUBMISSION]: event(
      EVENT.ADFORM_OPEN_PRESS,
      ({ from = "from_profile", isEdit = false, isNew = false }) => ({ label: from, isEdit, isNew }),
    ),
    [EmployeeActionTypes.SEND_EMPLOYEE_NUMBER_SUCCESS]: event(EVENT.EMPLOYEE_NUMBER_IS_SENT, ({ deviceId = "" }) => ({
      device_id: deviceId,
    })),
  },
} satisfies Feature;
