import { RestV2 } from "@/api";
import { arrayToMap } from "@/library/Utils/lists";
import type { Action } from "@/store/types";
import {
  ADSUBMISSION_LOAD_OPTIONS,
  ADSUBMISSION_LOAD_OPTIONS_FAILD,
  ADSUBMISSION_LOAD_OPTIONS_SUCCESS,
} from "../types";

/** The equipment that a seller can tick for his car. */
export const onLoadOptions: Action = () => async (dispatch) => {
  dispatch({ type: ADSUBMISSION_LOAD_OPTIONS });
  try {
    const { list: groups = [] } = await RestV2.request("getOptions", { is_add_form_options: true });
    const options = groups.flatMap(({ group_name, group_id, options: ofGroup = [] }) =>
      ofGroup.map(({ id, name }) => ({ group_name, group_id, id, name, isAdForm: true })),
    );
    dispatch({ type: ADSUBMISSION_LOAD_OPTIONS_SUCCESS, payload: { list: arrayToMap(options, "id") } });
  } catch {
    dispatch({ type: ADSUBMISSION_LOAD_OPTIONS_FAILD, payload: { list: {} } });
  }
};
