import { AdCarData, ClientTokenType } from "@/api";
import { isEqualObject } from "@/library/Utils/objects";
import { AD_LIST_LOAD_INIT_SUCCESS, AD_LIST_OPEN_AD_EDIT } from "@/modules/adList/types";
import { PROFILE_LOGOUT, PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import { Navigation } from "@/services/Navigation";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { slEnteredAd, slTargetAd } from "@/store/selectors/ad";
import type { AppStore } from "@/store/types";
import { createRandom } from "../../../server/data/random";
import { createWorld } from "../../../server/data/world";
import { adsubmissionActions as sell } from "./actions";
import { slAdFormInitValues, slAdRemarks, slFieldConfiguration, slInProcess, slStatusAdSubmission } from "./selectors";
import { ADSUBMISSION_CLOSE, ADSUBMISSION_SHOW_TOAST, type AdCar, type AdData, type AdSlice } from "./types";

let store: AppStore;
let seen: string[];
const toasts = () => seen.filter((type) => type === ADSUBMISSION_SHOW_TOAST).length;
const refusal = (status: number) => ({ ok: false, status, data: { errors: [{ code: "Refused" }] } });
let requests: ReturnType<typeof holdRequests>;
const func = getMethods();
const take = (name: string) => requests.take(name);
const ad = () => store.getState().ad;
const draft = () => slTargetAd(store.getState());
/** What the server is still to get, but for drafts that it has. */
const lacking = () =>
  Object.values(ad().unsent).flatMap(({ sent, confirmed, draft: begun }) =>
    Object.entries({ ...begun, ...confirmed, ...sent }).flatMap(([name, { base, value }]) =>
      isEqualObject(base, value) ? [] : name,
    ),
  );

/** The ads of the server. It answers at once what it has; saves wait for the test. */
let server: Record<string, AdCar>;
const { ads } = createWorld(() => {});
const adGetCar = ({ car_id }: Record<string, unknown>) => {
  if (!server[String(car_id)]) throw refusal(500);
  const { data, review_data, ...car } = server[String(car_id)];
  if (!data) throw refusal(404);
  return { car, last_draft: { car_data: data, review_data } };
};
type Held = ReturnType<typeof take>;
const NUMBERS = { car_id: 0, uuid: "", vin: "", plate: "", bodyNumber: "", trim: "" };
/** What a save changes there. */
function put({ params: { car_id, data, temp_save } }: Held): void {
  const car = JSON.parse(JSON.stringify(data));
  const described = AdCarData(JSON.parse(JSON.stringify(ads.describeCar({ ...NUMBERS, car }))));
  const moderation_status = temp_save ? server[String(car_id)]?.moderation_status : "in_progress";
  server[String(car_id)] = { data: described, moderation_status, updated_at: new Date(Date.now()).toISOString() };
}
const accept = async (request = take("updateDraft")) => {
  put(request);
  await request.answer();
  return request.params;
};
const settle = () => new Promise((resolve) => setTimeout(resolve, 0));
const run = async (...actions: unknown[]) => {
  await Promise.all(actions);
  await settle();
};

beforeEach(() => {
  seen = [];
  server = { 7: { data: {}, moderation_status: "pending" }, 8: { data: {}, moderation_status: "pending" } };
  // What comes later has a later time.
  let time = Date.now();
  jest.spyOn(Date, "now").mockImplementation(() => {
    time += 1;
    return time;
  });
  store = makeTestStore({ analytics: ({ type }) => seen.push(type) });
  restoreSlices(store, { options: { isAuth: true }, app: { isShowInfoWelcomAd: false } });
  requests = holdRequests({ adGetCar });
  jest.spyOn(Navigation, "isOpen").mockReturnValue(true);
});

/** It waits for a save that is on its way. */
async function open() {
  void store.dispatch(sell.onOpen({}, func));
  await settle();
}
const begin = async (members: Partial<AdSlice> = {}) => {
  const targetInfoAd = { car_id: 7, data: {}, moderation_status: "pending" };
  restoreSlices(store, { ad: { targetInfoAd, step: "data", ...members } });
  store.dispatch({ type: PROFILE_OPEN_AD_SUBMISSION, payload: {} });
  await open();
};
const edit = async (car_id: number) => {
  store.dispatch({ type: AD_LIST_OPEN_AD_EDIT, payload: { targetAd: { car_id, ...server[car_id] } } });
  await open();
};
const check = (number: object) => {
  const ends = { onCreateDraftSuccess: jest.fn(), onCreateDraftError: jest.fn() };
  void store.dispatch(sell.onCheckVin({ ...number, ...ends }, func));
  return () => [ends.onCreateDraftSuccess, ends.onCreateDraftError].map(({ mock }) => mock.calls.length);
};
const savePrice = (price: number) => run(store.dispatch(sell.onSavePrice({ price }, func)));
async function publish() {
  void store.dispatch(sell.onSaveAd({}, func));
  await settle();
}
/** The app is killed, and started again. */
async function restart() {
  const killed = JSON.parse(JSON.stringify(ad()));
  store.dispatch({ type: PROFILE_LOGOUT });
  for (const request of requests.waiting.splice(0)) await request.fail();
  store = makeTestStore({ analytics: ({ type }) => seen.push(type) });
  restoreSlices(store, { ad: killed, options: { isAuth: true } });
  await run(store.dispatch(sell.onSendUnsent({}, func)));
}
const brand = { id: 1, name: "Lada" };
const photo = { filename: "a", urls: { url_preview: "https://x/a" } };

test("a new ad is checked, filled in part by part, and published; each save names the next part", async () => {
  await begin();
  const ended = check({ regNumber: "А123ВС77" });
  check({ regNumber: "А123ВС77" });
  expect(requests.waiting).toHaveLength(1);
  const found = { brand, year: 2018, body: { code: "SEDAN", name: "Седан" }, reg_number: "А123ВС77" };
  const request = take("createDraft");
  expect(request.params).toEqual({ regNumber: "А123ВС77", tokens: [ClientTokenType.JWT] });
  server[9] = { data: found, moderation_status: "pending" };
  await request.answer({ draft: { car_id: 9, car_data: found }, draft_prefilled: true });
  expect(ended()).toEqual([1, 0]);
  expect(slStatusAdSubmission(store.getState())).toBe("success");
  expect(draft()).toMatchObject({ car_id: 9, data: { ...found, regNumberMask: "А 123 ВС 77" } });

  await store.dispatch(sell.onPreFillForm({ type: "auto" }, func));
  const shown = slFieldConfiguration(store.getState()).map(({ id }) => id);
  expect(shown).toEqual(expect.arrayContaining(["model", "generation", "year", "mileage", "stateStatus"]));
  expect(shown).not.toContain("brand");
  await store.dispatch(sell.onSelectValue({ field: "mileage", value: "45 000" }, func));
  expect(draft().data?.mileage).toBeUndefined();
  const values = slAdFormInitValues(store.getState());
  const parts: [() => unknown, string, unknown[]][] = [
    [() => store.dispatch(sell.onSaveFormData({ values }, func)), "option", [9, true, "options"]],
    [() => store.dispatch(sell.onSaveOption({}, func)), "city", [9, true, "city"]],
    [() => store.dispatch(sell.onSaveRegion({ id: "101", title: "Москва" }, func)), "price", [9, true, "price"]],
    [() => store.dispatch(sell.onSavePrice({ price: "1 500 000" }, func)), "photo", [9, true, "photo"]],
    [() => store.dispatch(sell.onSavePhoto({ photos: [photo] }, func)), "description", [9, true, "description"]],
    [() => store.dispatch(sell.onSaveDescription({ description: "" }, func)), "preview", [9, true, "preview"]],
    [() => store.dispatch(sell.onSavePrice({ price: 1 }, func)), "preview", [9, true, undefined]],
  ];
  for (const [save, step, told] of parts) {
    await run(save());
    const saves = requests.waiting.filter(({ name }) => name === "updateDraft");
    expect([ad().step, saves.length]).toEqual([step, 1]);
    const { car_id, temp_save, lastStep } = await accept();
    expect([car_id, temp_save, lastStep]).toEqual(told);
  }
  expect(ad().cars[9].data).toMatchObject({ brand, mileage: 45_000, city: { id: 101, name: "Москва" }, price: 1 });

  await publish();
  await publish();
  const { data, ...publishing } = await accept();
  expect(publishing).toMatchObject({ temp_save: false, lastStep: undefined });
  expect(data).toMatchObject({ brand_id: 1, mileage: 45_000, city_id: 101, option_ids: [], images: [{ order: 1 }] });
  expect(requests.sent.filter((name) => name === "updateDraft")).toHaveLength(8);
  expect(store.getState().lastActionType).toBe("Adsubmission/ADSUBMISSION_OPEN_INFO");
  // The notice that it is created may be the last that its owner sees of the app.
  expect([ad().step, draft().car_id]).toEqual(["", 9]);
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
  // The number before led to a draft.
  await begin({ targetInfoAd: { car_id: 7 }, step: "vin" });
  const ended = check({ vin: "X" });
  // The ad of somebody else.
  await take("createDraft").answer({ error_code, error_data: { car_id: 8 } });
  expect([ad().statusCheckVin, ad().step, ended(), toasts()]).toEqual([status, "", [0, 1], 0]);
  await run(store.dispatch(sell.update({ lastStep: "data" }, func)));
  expect(requests.waiting).toEqual([]);
});

test.each([
  ["an unknown refusal", { error_code: 204 }],
  ["a draft of one's own that isn't named", { error_code: 205 }],
  ["an answer without a draft", {}],
])("nobody goes on with %s, and is told so", async (_what, answer) => {
  await begin();
  const before = ad();
  const ended = check({ vin: "X" });
  await take("createDraft").answer(answer);
  const isChecking = store.getState().loaded["Adsubmission/ADSUBMISSION_CHECK_VIN"];
  expect([ad(), ended(), isChecking, toasts()]).toEqual([before, [0, 1], false, 1]);
});

test.each([
  ["an ad that was never more than a draft", { last_draft: { car_data: { mileage: 5 } } }, 5],
  ["an ad without a draft", { car: { data: { mileage: 5 } } }, 5],
  ["an ad of which the server knows nothing yet", { last_draft: {} }, undefined],
])("%s is saved as the server has it", async (_what, answer, mileage) => {
  await edit(8);
  restoreSlices(store, { ad: { targetEditAd: { car_id: 8, data: mileage && { mileage: 1 } } } });
  requests = holdRequests({ adGetCar: () => answer });
  await savePrice(7);
  expect(take("updateDraft").params.data).toMatchObject({ price: 7, mileage });
});

test("an ad that its owner has of the car already is gone on with once it is loaded, or edited", async () => {
  await begin();
  const callback = jest.fn();
  const resume = () => run(store.dispatch(sell.onResumeDraft({ callback }, func)));
  check({ vin: "X" });
  await take("createDraft").answer({ error_code: 205, error_data: { car_id: 9 } });
  await resume();
  expect([callback.mock.calls.length, toasts()]).toEqual([0, 1]);

  const condition = { code: "PERFECT", name: "Отличное" };
  server[9] = { data: { images: [{ filename: "a", urls: {} }], condition }, moderation_status: "pending" };
  await resume();
  expect(callback).toHaveBeenCalledTimes(1);
  await store.dispatch(sell.onPreFillForm({ type: "manually" }, func));
  await run(store.dispatch(sell.update({ lastStep: "data" }, func)));
  expect((await accept()).data).toMatchObject({ condition_code: "PERFECT", images: [{ filename: "a", order: 1 }] });

  server[9].moderation_status = "done";
  await resume();
  expect([callback.mock.calls.length, ad().isEdit, draft().car_id]).toEqual([1, true, 9]);
});

test("a check that ends after the wizard was opened anew doesn't change what is made there now", async () => {
  await begin();
  check({ vin: "X" });
  store.dispatch({ type: PROFILE_OPEN_AD_SUBMISSION, payload: {} });
  await take("createDraft").answer({ draft: { car_id: 9 } });
  expect([draft().car_id, toasts()]).toEqual([7, 0]);
});

test("what was entered on another device stays, and is gone on with", async () => {
  await begin({ step: "price" });
  server[7] = { data: { price: 4, images: [photo], description: "Один хозяин" }, moderation_status: "pending" };
  await savePrice(5);
  expect((await accept()).data).toMatchObject({ price: 5, images: [photo], description: "Один хозяин" });
  expect([draft().data?.description, slInProcess(store.getState())]).toEqual(["Один хозяин", "preview"]);
});

test("a new ad goes on where its owner has stopped: not behind what he has only begun", async () => {
  const reach = async (data: AdData, step: AdSlice["step"] = "") => {
    server[7] = { data, moderation_status: "pending" };
    await begin({ step: step || "vin", unsent: {} });
    return slInProcess(store.getState());
  };
  const whole = { ...server[7].data, price: 9, images: [photo], option_groups: [] };
  expect(await reach({ brand })).toBe("vin");
  expect(await reach({ brand }, "option")).toBe("option");
  expect(await reach(whole)).toBe("description");
  await store.dispatch(sell.onEnter({ data: { images: [photo, { ...photo, filename: "b" }] } }, func));
  await restart();
  expect([slInProcess(store.getState()), draft().data?.images?.length]).toEqual(["photo", 1]);
});

test("a new ad is gone on with as it was left, also after another one was edited", async () => {
  server[7] = { data: { brand, year: 2018 }, moderation_status: "pending" };
  server[8] = { data: {}, moderation_status: "done" };
  const ask = () => slFieldConfiguration(store.getState()).map(({ id }) => id);
  await begin({ isTypeAuto: true });
  const asked = ask();
  expect(asked).not.toContain("brand");
  await edit(8);
  expect(ask()).toContain("brand");
  store.dispatch({ type: PROFILE_OPEN_AD_SUBMISSION, payload: {} });
  expect(ask()).toEqual(asked);
});

test("an ad is published once for each press, whatever gets lost on the way", async () => {
  const publications = () => requests.sent.filter((name) => name === "updateDraft").length;
  await begin({ step: "preview" });
  // Nothing has arrived.
  await publish();
  await take("updateDraft").fail();
  expect([publications(), toasts(), ad().step]).toEqual([1, 1, "preview"]);
  // It has arrived, but its answer is lost.
  await publish();
  const lost = take("updateDraft");
  put(lost);
  await lost.fail();
  await settle();
  expect([publications(), toasts(), ad().step]).toEqual([2, 1, ""]);
  // The same, and the app has learned nothing of it: the next press has nothing to do.
  await begin({ step: "preview", targetInfoAd: { car_id: 8, data: {}, moderation_status: "pending" } });
  await publish();
  const arrived = take("updateDraft");
  const before = server;
  server = {};
  await arrived.fail();
  server = before;
  put(arrived);
  await publish();
  await settle();
  expect([publications(), ad().step]).toEqual([3, ""]);
});

test("whoever has turned away finds it all elsewhere, though the save was lost and the app is closed", async () => {
  await begin();
  await store.dispatch(sell.onEnter({ data: { description: "Один хозяин", price: 12 } }, func));
  await run(store.dispatch(sell.onLeave({}, func)));
  await take("updateDraft").fail();
  jest.spyOn(Navigation, "isOpen").mockReturnValue(false);
  await restart();
  expect((await accept()).data).toMatchObject({ description: "Один хозяин", price: undefined });
  await restart();
  expect(requests.waiting).toEqual([]);

  await store.dispatch(sell.onEnter({ carId: 7, data: { images: [photo] } }, func));
  await settle();
  await take("updateDraft").answer({ error_code: 3 });
  await restart();
  expect(requests.waiting).toEqual([]);
});

test("nobody publishes what he hasn't seen", async () => {
  await begin({ step: "preview" });
  server[7] = { data: { price: 900_000 }, moderation_status: "pending" };
  await publish();
  expect([requests.waiting, toasts(), draft().data?.price]).toEqual([[], 1, 900_000]);
  await publish();
  expect((await accept()).data).toMatchObject({ price: 900_000 });

  // The moderators take an ad down while its owner changes it.
  server[8] = { data: { price: 1 }, moderation_status: "done", last_review_result: "approved" };
  await edit(8);
  server[8] = { ...server[8], last_review_result: "rejected", review_data: { price: { message: "Дёшево" } } };
  await publish();
  expect([requests.waiting, toasts(), Object.keys(slAdRemarks(store.getState()))]).toEqual([[], 2, ["price"]]);
  await savePrice(900_000);
  await accept();
  await publish();
  expect(await accept()).toMatchObject({ temp_save: false });
});

test("a failed publication of an edited ad is told, and leaves everything as it was", async () => {
  server[7] = { data: { brand }, moderation_status: "done" };
  await edit(7);
  for (const end of ["fail", "refuse"]) {
    await publish();
    const request = take("updateDraft");
    await (end === "fail" ? request.fail({ ok: false, status: 422 }) : request.answer({ error_code: 1 }));
    await settle();
    const isSaving = store.getState().loaded["Adsubmission/ADSUBMISSION_SAVE_AD"];
    expect([draft().car_id, ad().cars[7].moderation_status, isSaving]).toEqual([7, "done", false]);
  }
  expect(toasts()).toBe(2);
});

test("documents that follow the ad to the moderators do so also when the first save is lost", async () => {
  await begin();
  const send = (documents: AdData["documents"]) =>
    run(
      store.dispatch(sell.onEnter({ data: { documents }, isForReview: true }, func)),
      store.dispatch(sell.onSaveDoc({}, func)),
    );
  const documents = { driver_license: { front: { urls: { url_original: "https://x/1" } } } };
  await send(documents);
  await take("updateDraft").fail();
  await savePrice(5);
  const { data, temp_save } = await accept();
  // What was changed meanwhile isn't published with them.
  expect([temp_save, data]).toEqual([false, expect.objectContaining({ documents, price: undefined })]);
  expect(await accept()).toMatchObject({ temp_save: true, data: { price: 5 } });
  await send({});
  await take("updateDraft").answer({ error_code: 3 });
  expect(toasts()).toBe(1);
});

test("however slow the server is, at most one save waits, and holds all that was entered", async () => {
  await begin({ step: "price" });
  await savePrice(5);
  const first = take("updateDraft");
  await run(store.dispatch(sell.onSavePhoto({ photos: [photo] }, func)));
  await run(store.dispatch(sell.onSaveDescription({ description: "Один" }, func)));
  await run(store.dispatch(sell.onSaveMessage({ message: "Срочно" }, func)));
  await publish();
  await accept(first);
  const data = { price: 5, images: [{ filename: "a" }], description: "Один", message: "Срочно" };
  expect(await accept()).toMatchObject({ temp_save: false, data });
  expect(requests.sent.filter((name) => name === "updateDraft")).toHaveLength(2);
});

test("a later save has the message to the moderators, too, where the server keeps that to itself", async () => {
  await begin({ step: "price" });
  await run(store.dispatch(sell.onSaveMessage({ message: "Срочно" }, func)));
  await accept();
  // Another device has changed the ad since.
  server[7].updated_at = new Date(Date.now() + 60_000).toISOString();
  await savePrice(5);
  expect((await accept()).data).toMatchObject({ price: 5, message: "Срочно" });
});

test("of two devices the later price counts, though the clock of one is ten minutes slow", async () => {
  const behind = 600_000;
  const clock = jest.mocked(Date.now).getMockImplementation() ?? (() => 0);
  jest.mocked(Date.now).mockImplementation(() => clock() - behind);
  restoreSlices(store, { app: { deltaTimeServer: behind } });
  await begin({ step: "price" });
  server[7] = { data: { price: 4 }, moderation_status: "pending", updated_at: new Date(clock()).toISOString() };
  await savePrice(5);
  expect((await accept()).data).toMatchObject({ price: 5 });
});

test("options are saved also when they are the same, and the remark on them is done with", async () => {
  server[8] = { data: { option_groups: [] }, moderation_status: "done", last_review_result: "rejected" };
  server[8].review_data = { option_groups: { message: "Нет люка" }, vin: { message: "Не тот" } };
  await edit(8);
  await run(store.dispatch(sell.onSaveOption({}, func)));
  expect((await accept()).data).toMatchObject({ option_ids: [] });
  // Of the car's number its owner can change nothing.
  expect(Object.keys(slAdRemarks(store.getState()))).toEqual(["vin"]);
  await publish();
  expect(await accept()).toMatchObject({ temp_save: false });
});

test("what the server hasn't got is sent after the next start, but never by another user", async () => {
  await begin();
  await savePrice(5);
  await savePrice(6);
  await restart();
  expect(await accept()).toMatchObject({ car_id: 7, data: { price: 6 }, temp_save: true });
  expect([lacking(), ad().cars[7].data?.price, requests.waiting]).toEqual([[], 6, []]);

  await savePrice(7);
  store.dispatch({ type: PROFILE_LOGOUT });
  await take("updateDraft").fail();
  expect([requests.waiting, ad().unsent]).toEqual([[], {}]);
});

test.each<[what: string, end: (request: Held) => Promise<void>, isBegun: boolean, told: number]>([
  ["is refused with a number", (request) => request.answer({ error_code: 3 }), true, 1],
  ["is refused by name", (request) => request.fail(refusal(422)), true, 1],
  ["comes after the session has ended", (request) => request.fail(refusal(401)), false, 0],
  ["meets a broken server", (request) => request.fail(refusal(500)), false, 0],
])("a save that %s is kept; what is refused waits in its step for its owner", async (_what, end, isBegun, told) => {
  await begin({ step: "preview" });
  await savePrice(5);
  await end(take("updateDraft"));
  expect([Boolean(ad().unsent[7].draft?.price), toasts()]).toEqual([isBegun, told]);
  expect(slInProcess(store.getState())).toBe(isBegun ? "price" : "preview");
  await restart();
  expect(requests.waiting).toHaveLength(isBegun ? 0 : 1);
});

test("who has published his ad elsewhere, or deleted it, has no unfinished one", async () => {
  await begin({ step: "preview" });
  const cars = { 7: { car_id: 7, moderation_status: "in_progress" } };
  store.dispatch({ type: AD_LIST_LOAD_INIT_SUCCESS, payload: { cars, total_count: 1 } });
  expect(ad().step).toBe("");
  server[7] = { data: {}, moderation_status: "done" };
  await begin({ step: "preview" });
  expect(ad()).toMatchObject({ step: "", targetInfoAd: {} });
  for (const end of [
    () => store.dispatch(sell.onReturn({}, func)),
    () => {
      server[7] = {};
      return savePrice(5);
    },
  ]) {
    server[7] = { data: {}, moderation_status: "pending" };
    await begin({ step: "preview" });
    server[7] = { data: {}, moderation_status: "done" };
    seen = [];
    await end();
    expect([ad().step, ad().unsent, requests.waiting]).toEqual(["", {}, []]);
    expect(seen).toContain(ADSUBMISSION_CLOSE);
  }
  expect(ad().cars).toEqual({});
});

test("who comes back to the app has his ad loaded anew only while the wizard is open", async () => {
  await begin();
  server[7].data = { price: 5 };
  for (const [isOpen, price] of [
    [false, undefined],
    [true, 5],
  ] as const) {
    jest.mocked(Navigation.isOpen).mockReturnValue(isOpen);
    await store.dispatch(sell.onReturn({}, func));
    expect(draft().data?.price).toBe(price);
  }
});

test("what was confirmed is saved, though its step was opened again and given up before it could leave", async () => {
  server[7] = { data: { price: 4 }, moderation_status: "done" };
  await edit(7);
  await savePrice(5);
  const saving = take("updateDraft");
  await store.dispatch(sell.onEnter({ data: { price: 51 } }, func));
  await saving.fail();
  expect(draft().data?.price).toBe(5);
  await restart();
  const again = take("updateDraft");
  await store.dispatch(sell.onEnter({ data: { price: 52 } }, func));
  expect((await accept(again)).data).toMatchObject({ price: 5 });
  await open();
  expect(ad().unsent[7]).toMatchObject({ sent: {}, confirmed: {}, draft: { price: { value: 52 } } });
});

test("the app is killed after each of eight photos, which arrive in any order: all are published, in their own", async () => {
  const random = createRandom(3);
  const names = [..."abcdefgh"];
  const files = names.map((name) => ({
    uri: `file:///${name}`,
    fileType: "image/jpeg",
    fileExtension: "jpg",
    properties: { name, fileSize: 1 },
  }));
  for (let round = 0; round < 5; round += 1) {
    server[7] = { data: { brand }, moderation_status: "pending" };
    await begin({ step: "photo", unsent: {} });
    // Each choice uploads on its own.
    for (const chosen of [files.slice(0, 3), files.slice(3, 4), files.slice(4)])
      await run(void store.dispatch(sell.onSendImage({ carId: 7, files: chosen }, func)));
    for (const _photo of names) {
      const { params, answer } = random.pick(requests.waiting.filter(({ name }) => name === "uploadImage"));
      const { name } = (params.file as (typeof files)[number]).properties;
      await answer({ urls: { url_preview: `https://x/${name}` }, filename: name });
      requests.waiting.splice(
        requests.waiting.findIndex((held) => held.params === params),
        1,
      );
      await restart();
      await run(void store.dispatch(sell.onSendUnsent({}, func)));
    }
    const photos = slEnteredAd(store.getState()).data?.images ?? [];
    await run(store.dispatch(sell.onSavePhoto({ photos }, func)));
    await accept();
    await publish();
    const { images } = (await accept()).data as { images: object[] };
    expect(images).toEqual(names.map((filename, place) => expect.objectContaining({ filename, order: place + 1 })));
  }
});

test("ads change hands and devices, answers are late or lost, the app is killed: the server has what was entered last", async () => {
  const random = createRandom(11);
  const entered: Record<number, { price?: number; description?: string; mileage?: number }> = { 7: {}, 8: {} };
  await begin();
  let value = 0;
  const next = (field: "price" | "description" | "mileage", car_id = draft().car_id ?? 0) => {
    value += 1;
    const written = field === "description" ? String(value) : value;
    Object.assign(entered[car_id], { [field]: written });
    return written;
  };
  const deeds = [
    () => savePrice(Number(next("price"))),
    () => run(store.dispatch(sell.onSaveDescription({ description: String(next("description")) }, func))),
    async () => {
      await store.dispatch(sell.onSelectValue({ field: "mileage", value: String(next("mileage")) }, func));
      await run(store.dispatch(sell.onSaveFormData({ values: {} }, func)));
    },
    () => edit(random.pick([7, 8])),
    // Another device. A save that is on its way just then would replace what it does: the API takes whole ads only.
    async () => {
      if (requests.waiting.length > 0) return;
      const car_id = random.pick([7, 8]);
      const field = random.pick(["price", "mileage"] as const);
      const { data } = server[car_id];
      const updated_at = new Date(Date.now()).toISOString();
      server[car_id] = { ...server[car_id], data: { ...data, [field]: next(field, car_id) }, updated_at };
    },
    restart,
  ];
  const answerOne = async (mayFail = true) => {
    const request = random.pick(requests.waiting);
    requests.waiting.splice(requests.waiting.indexOf(request), 1);
    const isLost = mayFail && random.chance(0.3);
    if (!isLost || random.chance(0.5)) put(request);
    await (isLost ? request.fail() : request.answer());
  };
  for (let round = 0; round < 80; round += 1) {
    for (let step = 0; step < 10; step += 1) {
      if (requests.waiting.length === 0 || random.chance(0.6)) await random.pick(deeds)();
      else await answerOne();
    }
    while (requests.waiting.length > 0) await answerOne(false);
    await run(store.dispatch(sell.onSendUnsent({}, func)));
    while (requests.waiting.length > 0) await answerOne(false);
    expect({ 7: server[7].data, 8: server[8].data }).toMatchObject(entered);
    expect(lacking()).toEqual([]);
  }
});
