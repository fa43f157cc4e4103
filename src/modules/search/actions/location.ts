import { RestV2 } from "@/api";
import type { UserCity } from "@/api/records";
import { ask } from "@/feature/ask";
import { defaultGeoRadius } from "@/library/constants/cars";
import { isNullable } from "@/library/Utils/guards";
import { arrayToMap } from "@/library/Utils/lists";
import type { Action } from "@/store/types";
import {
  SEARCH_CITY_GEOLOCATION_LOAD,
  SEARCH_LOAD_CITY_DICTIONARIES,
  SEARCH_SET_CURRENT_USER_CITY,
  SEARCH_SET_FILTER_REGION,
} from "../types";

async function loadRegions() {
  const { list: found } = await RestV2.request("getRegions", { name: "" });
  const regions = found.map((region, sortId) => ({
    ...region,
    sortId,
    cities: region.cities.map((city, place) => ({ ...city, sortId: place, regionId: region.id })),
  }));
  return {
    list: arrayToMap(regions, "id"),
    city: arrayToMap(
      regions.flatMap(({ cities }) => cities),
      "id",
    ),
  };
}

export const onLoadRegions: Action<object, Promise<boolean>> = () => ask(SEARCH_LOAD_CITY_DICTIONARIES, loadRegions);

async function loadCity() {
  const { id, regionId, geo, name } = await RestV2.request("getCurrentCity");
  return { automaticUserLocation: { id, regionId, geo, name } };
}

/** The city that the network places the device in. */
export const onGetCurrentRegion: Action<object, Promise<boolean>> = () =>
  ask(SEARCH_CITY_GEOLOCATION_LOAD, loadCity, "_FAILED");

async function countCarsAround(city: UserCity["id"]): Promise<number> {
  const filter = { city_id: [city], geo_distance: defaultGeoRadius.value };
  const count = RestV2.request("onCheckCars", { page: 1, perPage: 1, filter }, { alongside: true });
  return (await count.catch(() => undefined))?.total ?? 0;
}

/** Searches around the user's city by itself, if there is anything to find there and he never chose a region. */
export const onSetUserLocation: Action<{ location?: UserCity }> =
  ({ location }) =>
  async (dispatch, getState) => {
    dispatch({ type: SEARCH_SET_CURRENT_USER_CITY, payload: { currentUserLocation: location } });
    const hasChosen = () => getState().options.hasSelectRegion;
    if (!location || isNullable(location.id) || hasChosen()) return;
    const count = await countCarsAround(location.id);
    // The user may have chosen a region while the cars were counted.
    if (count <= 0 || hasChosen()) return;
    const payload = { regionFilter: { city_id: [location.id], region_id: [] }, radius: defaultGeoRadius };
    dispatch({ type: SEARCH_SET_FILTER_REGION, payload });
  };
