import type { ServerFilter } from "@/api";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { FILTER_SAVE } from "@/modules/filter/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { SUGGEST_OPEN_HINTS } from "@/modules/suggest/types";
import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import type { ActionOf, ActionType } from "@/store/payloads";
import { slBuyoutBannerListing, slSpots } from "./flyers";
import { LISTCAR_POP_FILTER, LISTCAR_PUT_FILTER } from "./types";

const MOSCOW = { region_id: [77] };

test.each([
  ["where the configuration wants it", MOSCOW, {}, [3]],
  ["in no other region", { region_id: [1] }, {}, undefined],
  ["nowhere, when its constant says so", MOSCOW, { isShow: false }, undefined],
  ["everywhere, when its constant says so, and at the places named there", {}, { isShow: true, positions: [5] }, [5]],
])("the offer to buy the user's car stands %s", (_where, filter, more, positions) => {
  const { other } = Config.config;
  const configured = jest.replaceProperty(other, "buyoutBannerListing", {
    isShow: true,
    regionIds: [77],
    positions: [3],
  });
  const value = { uri: "https://velora.example/sell", ...more };
  const constantsSupport = { [DictionaryAlias.BuyoutBannerListing]: { value } };
  const state = restoreSlices(makeTestStore(), { dictionaries: { constantsSupport }, searcher: { filter } });
  expect(slBuyoutBannerListing(state)?.positions).toEqual(positions);
  configured.restore();
});

test("what is promised of inspected cars stands above no others", () => {
  const store = makeTestStore();
  const filter = { is_velora_car: true, city_id: [] };
  const hasPromise = (action: ActionOf<ActionType>) => {
    store.dispatch({ type: SEARCH_OPEN_LIST_CAR, payload: { filter, filterSetId: "filtersets_velora_cars" } });
    store.dispatch(action);
    return slSpots(store.getState())
      .get(0)
      ?.some(({ kind }) => kind === "inspected");
  };
  const save = (changed: ServerFilter) => hasPromise({ type: FILTER_SAVE, payload: { filter: changed } });
  expect(save({ is_velora_car: true, price_to: 5 })).toBe(true);
  expect(save({ price_to: 5 })).toBeFalsy();
  // A user who leaves by the tab bar doesn't close the list.
  expect(hasPromise({ type: SUGGEST_OPEN_HINTS, payload: { filter: {} } })).toBeFalsy();
  // Another compilation lies over the list for a while.
  expect(hasPromise({ type: LISTCAR_PUT_FILTER, payload: { filter } })).toBeFalsy();
  store.dispatch({ type: LISTCAR_POP_FILTER });
  expect(store.getState().searcher).toMatchObject({ filter, filterSetId: "filtersets_velora_cars" });
});
