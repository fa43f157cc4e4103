import { RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { arrayToMap } from "@/library/Utils/lists";
import type { Action } from "@/store/types";
import { FILTER_LOAD_OPTIONS } from "../types";

async function loadOptions() {
  const { list: groups } = await RestV2.request("getOptions");
  const options = groups.flatMap(({ group_name, group_id, options: ofGroup }) =>
    ofGroup.map(({ id, name }) => ({ group_name, group_id, id, name })),
  );
  return { list: arrayToMap(options, "id") };
}

/** The equipment that a car can be searched by. */
export const onSearchOption: Action<object, Promise<boolean>> = () => ask(FILTER_LOAD_OPTIONS, loadOptions);
