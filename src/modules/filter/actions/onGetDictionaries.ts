import { RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { arrayToMap } from "@/library/Utils/lists";
import type { Action } from "@/store/types";
import { FILTER_LOAD_DICTIONARIE } from "../types";

async function loadDictionaries() {
  const lists = await RestV2.request("getDictionaries");
  return {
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
}

/** Colours, bodies, gearboxes and the other properties of cars that have codes. */
export const onGetDictionaries: Action<object, Promise<boolean>> = () => ask(FILTER_LOAD_DICTIONARIE, loadDictionaries);
