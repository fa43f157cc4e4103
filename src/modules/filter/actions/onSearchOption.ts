import { RestV2 } from "@/api";
import { arrayToMap } from "@/library/Utils/lists";
import type { Action } from "@/store/types";
import { FILTER_LOAD_OPTIONS, FILTER_LOAD_OPTIONS_FAILD, FILTER_LOAD_OPTIONS_SUCCESS } from "../types";

/** The equipment that a car can be searched by. */
export const onSearchOption: Action = () => async (dispatch) => {
  dispatch({ type: FILTER_LOAD_OPTIONS });
  try {
    const { list: groups } = await RestV2.request("getOptions");
    const options = groups.flatMap(({ group_name, group_id, options: ofGroup }) =>
      ofGroup.map(({ id, name }) => ({ group_name, group_id, id, name })),
    );
    dispatch({ type: FILTER_LOAD_OPTIONS_SUCCESS, payload: { list: arrayToMap(options, "id") } });
  } catch {
    dispatch({ type: FILTER_LOAD_OPTIONS_FAILD, payload: { list: {} } });
  }
};
