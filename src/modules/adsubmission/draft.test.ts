import { ClientTokenType } from "@/api";
import { sleep } from "@/library/Utils/timing";
import { AD_LIST_OPEN_AD_EDIT } from "@/modules/adList/types";
import { PROFILE_LOGOUT, PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import { Navigation } from "@/services/Navigation";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { slTargetAd } from "@/store/selectors/ad";
import type { AppStore } from "@/store/types";
import { createRandom } from "../../../server/data/random";
import { adsubmissionActions as sell } from "./actions";
import { slAdFormInitValues, slFieldConfiguration, slInProcess, slStatusAdSubmission } from "./selectors";
import { ADSUBMISSION_SHOW_TOAST, type AdCar, type AdSlice } from "./types";

let store: AppStore;
let seen: string[];
const toasts = () => seen.filter((type) => type === ADSUBMISSION_SHOW_TOAST).length;
const refusal = (status: number) => ({ ok: false, status, data: { errors: [{ code: "Refused" }] } });
let requests: ReturnType<typeof holdRequests>;
const func = getMethods();
const take = (name: string) => requests.take(name);
const ad = () => store.getState().ad;
const draft = () => slTargetAd(store.getState());

beforeEach(() => {
  seen = [];
  store = makeTestStore({ analytics: ({ type }) => seen.push(type) });
  restoreSlices(store, { options: { isAuth: true }, app: { isShowInfoWelcomAd: false } });
  requests = holdRequests();
  jest.spyOn(Navigation, "isOpen").mockReturnValue(true);
});

const begin = (members: Partial<AdSlice> = {}) => {
  restoreSlices(store, { ad: { targetInfoAd: { car_id: 7, data: {} }, ...members } });
  store.dispatch({ type: PROFILE_OPEN_AD_SUBMISSION, payload: {} });
};
const edit = (targetAd: AdCar) => store.dispatch({ type: AD_LIST_OPEN_AD_EDIT, payload: { targetAd } });
const check = (number: object) => {
  const ends = { onCreateDraftSuccess: jest.fn(), onCreateDraftError: jest.fn() };
  void store.dispatch(sell.onCheckVin({ ...number, ...ends }, func));
  return () => [ends.onCreateDraftSuccess, ends.onCreateDraftError].map(({ mock }) => mock.calls.length);
};
const brand = { id: 3, name: "Лада" };

test("a new ad is checked, filled in part by part, and published; each save names the next part that it lacks", async () => {
  begin();
  const ended = check({ regNumber: "А123ВС77" });
  check({ regNumber: "А123ВС77" });
  expect(requests.waiting).toHaveLength(1);
  const found = { brand, year: 2018, body: { code: "SEDAN", name: "Седан" }, reg_number: "А123ВС77" };
  const request = take("createDraft");
  expect(request.params).toEqual({ regNumber: "А123ВС77", tokens: [ClientTokenType.JWT] });
  await request.answer({ draft: { car_id: 9, car_data: found }, draft_prefilled: true });
  expect(ended()).toEqual([1, 0]);
  expect(slStatusAdSubmission(store.getState())).toBe("success");
  expect(draft()).toMatchObject({ car_id: 9, data: { ...found, regNumberMask: "А 123 ВС 77" } });

  await store.dispatch(sell.onPreFillForm({ type: "auto" }, func));
  const shown = slFieldConfiguration(store.getState()).map(({ id }) => id);
  expect(shown).toEqual(expect.arrayContaining(["model", "generation", "year", "mileage", "stateStatus"]));
  expect(shown).not.toContain("brand");
  const values = { ...slAdFormInitValues(store.getState()), mileage: { value: "45 000" } };
  await store.dispatch(sell.onSaveFormData({ values }, func));
  const parts: [() => unknown, string, unknown[]][] = [
    [() => undefined, "option", [9, true, "options"]],
    [() => store.dispatch(sell.onSaveOption({ selection: {} }, func)), "city", [9, true, "city"]],
    [() => store.dispatch(sell.onSaveRegion({ id: "5", title: "Омск" }, func)), "price", [9, true, "price"]],
    [() => store.dispatch(sell.onSavePrice({ price: "1 500 000" }, func)), "photo", [9, true, "photo"]],
    [() => store.dispatch(sell.onSavePhoto({ photos: [] }, func)), "description", [9, true, "description"]],
    [() => store.dispatch(sell.onSaveDescription({ description: "" }, func)), "preview", [9, true, "preview"]],
    [() => store.dispatch(sell.onSavePrice({ price: 1 }, func)), "preview", [9, true, undefined]],
  ];
  for (const [save, step, told] of parts) {
    await save();
    expect([slInProcess(store.getState()), ...requests.waiting.filter(({ name }) => name === "updateDraft")]).toEqual([
      step,
      expect.anything(),
    ]);
    const waiting = take("updateDraft");
    const { car_id, temp_save, lastStep } = waiting.params;
    expect([car_id, temp_save, lastStep]).toEqual(told);
    await waiting.answer();
  }
  expect(ad().cars[9].data).toMatchObject({ ...found, mileage: 45_000, city: { id: 5, name: "Омск" }, price: 1 });

  await store.dispatch(sell.onSaveAd({}, func));
  await store.dispatch(sell.onSaveAd({}, func));
  const publishing = take("updateDraft");
  expect(publishing.params).toMatchObject({ temp_save: false, lastStep: undefined });
  expect(publishing.params.data).toMatchObject({
    brand_id: 3,
    mileage: 45_000,
    city_id: 5,
    option_ids: [],
    images: [],
  });
  await publishing.answer();
  expect(requests.sent.filter((name) => name === "updateDraft")).toHaveLength(8);
  expect(store.getState().lastActionType).toBe("Adsubmission/ADSUBMISSION_OPEN_INFO");
  await store.dispatch(sell.finish({}, func));
  expect(ad()).toMatchObject({ targetInfoAd: {}, step: "", statusCheckVin: "none" });
});

test.each([
  [201, "avtoExist"],
  [202, "limitRequest"],
  [203, "tokenValidError"],
  [206, "limitRequest"],
  [207, "limitRequest"],
  [208, "wrongNumber"],
])("the refusal %i of a number means %s", async (error_code, status) => {
  begin({ targetInfoAd: {} });
  const ended = check({ vin: "X" });
  await take("createDraft").answer({ error_code });
  expect([ad().statusCheckVin, ad().step, ended()]).toEqual([status, "vin", [0, 1]]);
  await store.dispatch(sell.update({ lastStep: "data" }, func));
  expect(requests.waiting).toEqual([]);
});

test.each([
  ["an unknown refusal", { error_code: 204 }],
  ["a draft of one's own that isn't named", { error_code: 205 }],
  ["an answer without a draft", {}],
])("nobody goes on with %s", async (_what, answer) => {
  begin();
  const before = ad();
  const ended = check({ vin: "X" });
  await take("createDraft").answer(answer);
  expect([ad(), ended(), store.getState().loaded["Adsubmission/ADSUBMISSION_CHECK_VIN"]]).toEqual([
    before,
    [0, 1],
    false,
  ]);
});

test("the draft that the user already has is only gone on with, and saved, once it is loaded", async () => {
  begin();
  check({ vin: "X" });
  await take("createDraft").answer({ error_code: 205, error_data: { car_id: 8 } });
  await take("adGetCar").fail();
  expect([ad().statusCheckVin, draft()]).toEqual(["vinExist", expect.objectContaining({ car_id: 8, isCheck: true })]);
  await store.dispatch(sell.update({ lastStep: "data" }, func));
  expect(requests.waiting).toEqual([]);

  const callback = jest.fn();
  const resume = () => void store.dispatch(sell.onResumeDraft({ callback }, func));
  resume();
  await take("adGetCar").fail();
  expect(callback).not.toHaveBeenCalled();
  resume();
  const car_data = { images: [{ filename: "a", urls: {} }], condition: { code: "PERFECT", name: "Отличное" } };
  await take("adGetCar").answer({ car: {}, last_draft: { car_data } });
  expect(callback).toHaveBeenCalledTimes(1);
  await store.dispatch(sell.onPreFillForm({ type: "manually" }, func));
  await store.dispatch(sell.update({ lastStep: "data" }, func));
  const saving = take("updateDraft");
  await saving.answer();
  expect(saving.params.data).toMatchObject({ condition_code: "PERFECT", images: [{ filename: "a", order: 1 }] });
});

test("a check that ends after the wizard was opened anew doesn't change what is made there now", async () => {
  begin();
  check({ vin: "X" });
  store.dispatch({ type: PROFILE_OPEN_AD_SUBMISSION, payload: {} });
  await take("createDraft").answer({ draft: { car_id: 9 } });
  expect(draft().car_id).toBe(7);
});

test("equipment that the catalogue lacks stays, in its group, until it is unticked", async () => {
  const known = {
    id: 1,
    name: "Салон",
    options: [
      { id: 4, name: "Люк" },
      { id: 3, name: "Кожа" },
    ],
  };
  begin({ targetInfoAd: { car_id: 7, data: { option_groups: [known] } } });
  const save = (...ids: number[]) => {
    const selection = Object.fromEntries(ids.map((id) => [id, { id }]));
    return store.dispatch(sell.onSaveOption({ selection }, func));
  };
  const saved = async () => {
    const request = take("updateDraft");
    await request.answer();
    return Object(request.params.data).option_ids;
  };
  await save(3, 4);
  expect(await saved()).toEqual([3, 4]);
  const list = { 12: { id: 12, name: "Б", group_id: 7, group_name: "Г" }, 5: { id: 5, name: "А", group_id: 7 } };
  store.dispatch({ type: "Adsubmission/ADSUBMISSION_LOAD_OPTIONS_SUCCESS", payload: { list } });
  await save(12, 4, 5, 99);
  expect(await saved()).toEqual([4, 5, 12]);
});

test("a failed publication is told, and leaves everything as it was", async () => {
  edit({ car_id: 7, data: { brand } });
  for (const end of ["fail", "refuse"]) {
    await store.dispatch(sell.onSaveAd({}, func));
    const request = take("updateDraft");
    await (end === "fail" ? request.fail({ ok: false, status: 422 }) : request.answer({ error_code: 1 }));
    expect([draft().car_id, ad().cars, store.getState().loaded["Adsubmission/ADSUBMISSION_SAVE_AD"]]).toEqual([
      7,
      {},
      false,
    ]);
  }
  expect(requests.sent).toEqual(["updateDraft", "updateDraft"]);
});

test("what the server hasn't got is sent after the next start, but never by another user", async () => {
  begin();
  await store.dispatch(sell.onSavePrice({ price: 5 }, func));
  await store.dispatch(sell.onSavePrice({ price: 6 }, func));
  const killed = JSON.parse(JSON.stringify(ad()));
  store.dispatch({ type: PROFILE_LOGOUT });
  await take("updateDraft").fail();
  expect(requests.waiting).toEqual([]);

  store = makeTestStore();
  restoreSlices(store, { ad: killed });
  await store.dispatch(sell.onSendUnsent({}, func));
  const request = take("updateDraft");
  expect(request.params).toMatchObject({ car_id: 7, data: { price: 6 }, temp_save: true });
  await request.answer();
  expect([ad().unsent, ad().cars[7].data?.price]).toEqual([{}, 6]);
});

test("a save that waits in one window never replaces a later one from another", async () => {
  begin();
  await store.dispatch(sell.onSavePrice({ price: 5 }, func));
  await take("updateDraft").fail();
  const waiting = JSON.parse(JSON.stringify(ad()));
  await sleep(2);
  await store.dispatch(sell.onSavePrice({ price: 6 }, func));
  await take("updateDraft").answer();

  store = makeTestStore();
  restoreSlices(store, { ad: waiting });
  await store.dispatch(sell.onSendUnsent({}, func));
  await sleep(0);
  expect([requests.waiting, ad().unsent]).toEqual([[], {}]);
});

test.each<[what: string, end: (request: ReturnType<typeof take>) => Promise<void>, isKept: boolean, told: number]>([
  ["is refused with a number", (request) => request.answer({ error_code: 3 }), false, 1],
  ["is refused by name", (request) => request.fail(refusal(404)), false, 1],
  ["comes after the session has ended", (request) => request.fail(refusal(401)), true, 0],
  ["meets a broken server", (request) => request.fail(refusal(500)), true, 0],
])("a save that %s is given up, and told, or kept", async (_what, end, isKept, told) => {
  begin();
  await store.dispatch(sell.onSavePrice({ price: 5 }, func));
  await end(take("updateDraft"));
  expect([Object.keys(ad().unsent), toasts()]).toEqual([isKept ? ["7"] : [], told]);
});

test("who was told that his ad can't be published isn't told again that it can't even be saved", async () => {
  begin();
  await store.dispatch(sell.onSaveAd({}, func));
  await take("updateDraft").fail(refusal(422));
  expect([Object.keys(ad().unsent), toasts()]).toEqual([["7"], 1]);
  await store.dispatch(sell.onSendUnsent({}, func));
  await take("updateDraft").fail(refusal(422));
  expect([ad().unsent, toasts()]).toEqual([{}, 1]);
});

test("ads change hands, answers are late or lost, the app is killed: the server has of each car what was entered last", async () => {
  const random = createRandom(11);
  const entered: Record<number, { price?: number; description?: string; mileage?: number }> = { 7: {}, 8: {} };
  const server: Record<number, object> = { 7: {}, 8: {} };
  begin({ cars: { 7: { car_id: 7, data: {} }, 8: { car_id: 8, data: {} } } });
  let value = 0;
  const enter = (field: "price" | "description" | "mileage", save: (next: number) => unknown) => () => {
    value += 1;
    const { car_id = 0 } = draft();
    Object.assign(entered[car_id], { [field]: field === "description" ? String(value) : value });
    save(value);
  };
  const deeds = [
    enter("price", (price) => store.dispatch(sell.onSavePrice({ price }, func))),
    enter("description", (next) => store.dispatch(sell.onSaveDescription({ description: String(next) }, func))),
    enter("mileage", (next) => {
      if (random.chance(0.5)) {
        void store.dispatch(sell.onSelectValue({ field: "mileage", value: String(next) }, func));
      }
      return store.dispatch(sell.onSaveFormData({ values: { mileage: { value: String(next) } } }, func));
    }),
    () => edit(ad().cars[random.pick([7, 8])]),
    () => store.dispatch({ type: PROFILE_OPEN_AD_SUBMISSION, payload: {} }),
    async () => {
      const killed = JSON.parse(JSON.stringify(ad()));
      store.dispatch({ type: PROFILE_LOGOUT });
      for (const request of requests.waiting.splice(0)) await request.fail();
      store = makeTestStore();
      restoreSlices(store, { ad: killed, options: { isAuth: true } });
      await store.dispatch(sell.onSendUnsent({}, func));
    },
  ];
  const answerOne = async (mayFail = true) => {
    const request = random.pick(requests.waiting);
    requests.waiting.splice(requests.waiting.indexOf(request), 1);
    const { car_id, data } = request.params;
    const isLost = mayFail && random.chance(0.3);
    if (!isLost || random.chance(0.5)) server[Number(car_id)] = JSON.parse(JSON.stringify(data));
    await (isLost ? request.fail() : request.answer());
  };
  for (let round = 0; round < 80; round += 1) {
    for (let step = 0; step < 10; step += 1) {
      if (requests.waiting.length === 0 || random.chance(0.6)) await random.pick(deeds)();
      else await answerOne();
    }
    while (requests.waiting.length > 0) await answerOne(false);
    await store.dispatch(sell.onSendUnsent({}, func));
    while (requests.waiting.length > 0) await answerOne(false);
    expect(server).toMatchObject(entered);
    expect(ad().unsent).toEqual({});
  }
});
