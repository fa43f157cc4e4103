import { ClientTokenType, RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { equalObject } from "@/library/Utils/objects";
import { Analytics } from "@/services/Analytics";
import { slTargetAd } from "@/store/selectors/ad";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { ADSUBMISSION_DESCRIPTION_NOT_VALID, ADSUBMISSION_DESCRIPTION_VALID } from "../types";

const { ADFORM_FIELD_DESCRIPTION_ERROR, ADFORM_FIELD_DESCRIPTION_SUCCESS } = ANALYTICS_EVENT_TYPE;

/** Asks the server what must not stand in the description. */
export const onValidateDescription: Action<{ description: string }> =
  ({ description }) =>
  async (dispatch, getState) => {
    const isLatest = watch(getState, { latest: "adsubmission.onValidateDescription" });
    const { car_id } = slTargetAd(getState());
    try {
      const answer = await RestV2.request("validateDraft", { data: { description }, tokens: [ClientTokenType.JWT] });
      const { car_id: current, validate } = slTargetAd(getState());
      if (!isLatest() || current !== car_id) return;
      const known = validate?.description;
      if (answer.description) {
        const { fouls = [] } = answer.description;
        if (!equalObject(known, fouls)) {
          Analytics.customEvent(ADFORM_FIELD_DESCRIPTION_ERROR, { type: fouls.join(", ") });
        }
        dispatch({ type: ADSUBMISSION_DESCRIPTION_NOT_VALID, payload: fouls });
      } else {
        if (known || !validate) Analytics.customEvent(ADFORM_FIELD_DESCRIPTION_SUCCESS, {});
        dispatch({ type: ADSUBMISSION_DESCRIPTION_VALID });
      }
    } catch (error) {
      log("@func", "adsubmission.onValidateDescription err", error);
    }
  };
