import { DictionaryAlias } from "@/library/constants/dictionary";
import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slBuyoutBannerListing } from "./flyers";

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
  const value = { uri: "https://velora.example/sell", finishButtonId: "end", ...more };
  const constantsSupport = { [DictionaryAlias.BuyoutBannerListing]: { value } };
  const state = restoreSlices(makeTestStore(), { dictionaries: { constantsSupport }, searcher: { filter } });
  expect(slBuyoutBannerListing(state)?.positions).toEqual(positions);
  configured.restore();
});
