import type { MediaFile } from "@/library/File";
import { Config } from "@/services/Config";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import { slEnteredAd } from "@/store/selectors/ad";
import type { ActionGroup, AppStore } from "@/store/types";
import { getUploads } from "../uploads";
import { adsubmissionActions as sell } from "./index";

const func = getMethods();
/** What other features were asked for, in order. */
let asked: [name: string, params: { callback?(): unknown; from?: string; text?: string }][];
const fakeGroup = (group: string): ActionGroup =>
  new Proxy<ActionGroup>(
    {},
    { get: (_, name) => (params: object) => async () => void asked.push([`${group}.${String(name)}`, params]) },
  );
for (const name of ["profile", "kavoid", "chat"]) registerGroupMethods(name, fakeGroup(name));

let store: AppStore;
let passed: string[];
beforeEach(() => {
  asked = [];
  passed = [];
  store = makeTestStore({ analytics: ({ type }) => void passed.push(type.split("/")[1]) });
  restoreSlices(store, {
    options: { isAuth: true, currentUserLocation: { id: 5, regionId: "9", name: "Омск", geo: "" } },
    user: { given_name: "Анна" },
  });
  passed = [];
});

const follow = (parameters = {}) =>
  store.dispatch(sell.onInitDeeplink({ infoUrl: { url: "", ending: "", parameters, isInApp: true } }, func));

test("the link opens the wizard, or the ways to sell where there are several", async () => {
  await follow({ from: "from_menu" });
  expect(asked).toEqual([["profile.onOpenAdSubmission", { from: "from_menu" }]]);
  const choice = { isShow: true, regions: [9], cities: [] };
  const config = jest.replaceProperty(Config.config.other, "sellAutoScreenConfig", choice);
  asked = [];
  await follow({ is_show_onboarding: false });
  expect(asked).toEqual([["profile.onOpenAdSubmission", { from: "from_deeplink" }]]);
  await follow();
  expect([asked.length, passed.at(-1)]).toEqual([1, "OPEN"]);
  config.restore();
});

test("a guest signs in and tells his name first", async () => {
  restoreSlices(store, { options: { isAuth: false }, user: { given_name: "" } });
  await follow();
  expect([asked[0][0], passed.at(-1)]).toEqual(["kavoid.setActionForSuccessAuth", "ADSUBMISSION_OPEN_KAVO_ID"]);
  restoreSlices(store, { options: { isAuth: true } });
  await asked[0][1].callback?.();
  expect([asked.length, passed.at(-1)]).toEqual([1, "ENTER_NAME_OPEN"]);
});

test.each([
  [{ isLimit: true }, { regNumberMask: "А 1" }, /превышен лимит проверки c таким Госномером \(А 1\)$/],
  [{ isAvtoExist: true }, { vin: "X" }, /авто с таким VIN \(X\) уже размещено/],
  [{ isWrongCar: true }, { vin: "X", regNumberMask: "А 1" }, /по моему Госномеру \(А 1\) подтягиваются/],
  [{ isUnknown: true }, { vin: "X" }, /по моему VIN-номеру \(X\) не удалось найти данные об авто\.$/],
  [{ isWrongCar: true }, {}, /по моему VIN-номеру {2}подтягиваются/],
])("the assistant is told %j", async (trouble, data, text) => {
  restoreSlices(store, { ad: { targetInfoAd: { data } } });
  await store.dispatch(sell.onWriteMeneger(trouble, func));
  expect(passed.slice(-2)).toEqual(["ADSUBMISSION_CLOSE", "ADSUBMISSION_OPEN_CHAT"]);
  asked[0][1].callback?.();
  expect(asked[1]).toEqual(["chat.onSendMessage", { text: expect.stringMatching(text) }]);
});

test("photos upload in their order and stay in it; one that the server has no address for has failed", async () => {
  const requests = holdRequests();
  restoreSlices(store, { ad: { targetInfoAd: { car_id: 7, data: {} } } });
  const files = ["a", "b", "c"].map(
    (uri): MediaFile => ({ uri, fileType: "", fileExtension: "", properties: { name: uri, fileSize: 1 } }),
  );
  void store.dispatch(sell.onSendImage({ carId: 7, files }, func));
  await new Promise((resolve) => setTimeout(resolve, 0));
  for (const [url_preview, filename] of [
    ["https://x/a", "1"],
    ["blob:http://x", "2"],
  ]) {
    expect(requests.waiting).toHaveLength(1);
    await requests.take("uploadImage").answer({ urls: { url_preview }, filename });
  }
  await requests.take("uploadImage").fail();
  const { images } = slEnteredAd(store.getState()).data ?? {};
  expect(images?.map(({ filename, file }) => filename ?? file?.uri)).toEqual(["1", "b", "c"]);
  expect(getUploads()).toEqual({ a: undefined, b: "failed", c: "failed" });
});
