import { RestV2 } from "@/api";
import { arrayToMap } from "@/library/Utils/lists";
import type { Action } from "@/store/types";
import { FILTER_LOAD_DICTIONARIE, FILTER_LOAD_DICTIONARIE_FAILD, FILTER_LOAD_DICTIONARIE_SUCCESS } from "../types";

/** Colours, bodies, gearboxes and the other properties of cars that have codes. */
export const onGetDictionaries: Action = () => async (dispatch) => {
  dispatch({ type: FILTER_LOAD_DICTIONARIE });
  try {
    const lists = await RestV2.request("getDictionaries");
    const payload = {
      bodyTypes: arrayToMap(
        (lists.body_types ?? []).map((body, index) => ({ ...body, _id: index })),
        "_id",
      ),
      colors: arrayToMap(lists.colors, "id"),
      transmissions: arrayToMap(lists.transmissions, "id"),
      steeringWheels: arrayToMap(lists.steering_wheels, "id"),
      ptsTypes: arrayToMap(lists.pts_types, "id"),
      transmissionDrives: arrayToMap(lists.transmission_drives, "id"),
      engineTypes: arrayToMap(lists.engine_types, "id"),
      labelsTypes: arrayToMap(lists.labels, "code"),
      conditionsTypes: arrayToMap(lists.conditions, "id"),
      contactTypes: arrayToMap(lists.contact_types, "code"),
      ownerCountTypes: arrayToMap(lists.owners_count_types, "code"),
    };
    dispatch({ type: FILTER_LOAD_DICTIONARIE_SUCCESS, payload });
  } catch {
    dispatch({ type: FILTER_LOAD_DICTIONARIE_FAILD });
  }
};
