import { act, fireEvent, render, screen } from "@testing-library/react";
import type { ComponentType } from "react";
import { Toast } from "@/library/Toast";
import { AD_LIST_DELETE_CAR_SUCCESS } from "@/modules/adList/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { media } from "@/platform/media";
import { Analytics } from "@/services/Analytics";
import { startClock } from "@/start/testClock";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import { slEnteredAd, slTargetAd } from "@/store/selectors/ad";
import type { AppStore } from "@/store/types";
import { adsubmissionActions } from "../../actions";
import { ADSUBMISSION_CHECK_VIN_SUCCESS, type AdData, type AdSlice } from "../../types";
import { type StepParams, WizardContext } from "../../wizard";
import { MessageForModerator } from "../routes/MessageForModerator";
import { PickerList } from "../routes/PickerList";
import { AddCity } from "./AddCity";
import { AddDescription } from "./AddDescription";
import { AddOption } from "./AddOption";
import { AddPhoto } from "./AddPhoto";
import { AddPrice } from "./AddPrice";
import { Preview } from "./Preview";

jest.mock("@/platform/media", () => ({ media: { gallery: jest.fn(), findLost: jest.fn() } }));

let store: AppStore;
let requests: ReturnType<typeof holdRequests>;
let toasts: string[];
/** Where the wizard was led, and what was opened over it. */
let moves: unknown[];

beforeEach(() => {
  registerGroupMethods("adsubmission", adsubmissionActions);
  store = makeTestStore();
  restoreSlices(store, { options: { isAuth: true } });
  requests = holdRequests({ adGetCar: () => ({ car: {}, last_draft: { car_data: server } }) });
  car += 10;
  toasts = [];
  moves = [];
  jest.spyOn(Toast, "short").mockImplementation((text) => void toasts.push(text));
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  startClock();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/** Answers a request, or fails it without `data`. */
const answer = async (name: string, data?: object) => {
  const held = requests.take(name);
  void (data ? held.answer(data) : held.fail());
  await pass(50);
  return held.params;
};
const press = async (name: string | RegExp) => {
  fireEvent.click(screen.getByRole("button", { name }));
  await pass(1100);
};
const tick = async (name: string) => {
  fireEvent.click(screen.getByRole("checkbox", { name }));
  await pass(50);
};
const type = (text: string) => fireEvent.change(screen.getByRole("textbox"), { target: { value: text } });
const isThere = (name: string | RegExp) => screen.queryByRole("button", { name }) !== null;

/** Every test has an ad of its own: the saves of one wait for each other. */
let car = 0;
const asNew = (data: AdData = {}): Partial<AdSlice> => ({ targetInfoAd: { car_id: car, data } });
const asEdited = (data: AdData = {}): Partial<AdSlice> => ({ isEdit: true, targetEditAd: { car_id: car, data } });

let server: AdData;

/** Shows a step for an ad; a second time as it is after a restart. */
function show(Step: ComponentType, ad: Partial<AdSlice> = {}, params: StepParams = {}) {
  server = (ad.targetEditAd ?? ad.targetInfoAd)?.data ?? server;
  restoreSlices(store, { ad });
  const wizard = {
    isEdit: Boolean(ad.isEdit),
    params,
    goTo: (step: string) => void moves.push(step),
    open: (route: string) => void moves.push(route),
    back: () => void moves.push("back"),
    close: () => void moves.push("close"),
  };
  return render(
    <StoreProvider store={store}>
      <WizardContext value={wizard}>
        <Step />
      </WizardContext>
    </StoreProvider>,
  );
}
/** What the last save has sent. */
const saved = () => {
  const sent = requests.waiting.filter(({ name }) => name === "updateDraft").at(-1);
  return sent?.params.data;
};

const fromPreview: StepParams = { prevScreen: "preview" };

test.each<[what: string, typed: string, data: AdData, isRefused: boolean, price: number | undefined]>([
  ["none", "", {}, true, undefined],
  ["a cheap one", "49999", {}, true, undefined],
  ["the lowest", "50 000", {}, false, 50_000],
  ["one with other signs", "1.500.000 р", {}, false, 1_500_000],
  ["one that was there", "", { price: 820_000 }, false, 820_000],
])("a price: %s", async (_what, typed, data, isRefused, price) => {
  show(AddPrice, asNew(data));
  if (typed) type(typed);
  await press("Далее");
  expect(screen.queryByText(/стоимостью|cтоимостью/) !== null).toBe(isRefused);
  expect(moves).toEqual(isRefused ? [] : ["addPhoto"]);
  expect(saved()).toEqual(price && expect.objectContaining({ price }));
  if (!isRefused) return;
  type("60000");
  expect(screen.queryByText(/cтоимостью/)).toBeNull();
});

test("what hasn't changed in an edited ad isn't saved, and the preview gets its user back", async () => {
  const data: AdData = { price: 820_000, city: { id: 5, name: "Омск" }, description: "Не бита" };
  for (const Step of [AddPrice, AddCity, AddDescription]) {
    const { unmount } = show(Step, asEdited(data), fromPreview);
    if (Step === AddCity) await answer("catalogGetCities", { list: [] });
    expect(isThere("Вернуться")).toBe(Step === AddDescription);
    await press("Сохранить");
    unmount();
  }
  expect([moves, saved()]).toEqual([["preview", "preview", "preview"], undefined]);
});

const cities = (...names: string[]) => ({ list: names.map((name, place) => ({ id: place + 1, name })) });
const shownCities = () => screen.getAllByRole("checkbox").map(({ textContent }) => textContent);

test("a city is searched when typing pauses, and has to be chosen", async () => {
  show(AddCity, asNew({ city: { id: 3, name: "Тула" } }));
  await answer("catalogGetCities", cities("Москва", "Омск", "Тула"));
  expect(shownCities()).toEqual(["Тула", "Москва", "Омск"]);
  await tick("Тула");
  await press("Далее");
  expect([toasts, moves]).toEqual([["Требуется выбрать город"], []]);

  type("Ом");
  await pass(300);
  type("Омс ");
  await pass(500);
  expect([await answer("catalogGetCities", cities("Омск")), requests.waiting]).toMatchObject([{ name: "Омс" }, []]);
  await tick("Омск");
  await press("Далее");
  expect([moves, saved()]).toEqual([["addPrice"], expect.objectContaining({ city_id: 1 })]);
});

test("a search that finds no city says so; one that fails can be repeated", async () => {
  show(AddCity, asNew());
  await answer("catalogGetCities");
  await press("Повторить");
  await answer("catalogGetCities", cities());
  type("Атлантида");
  await pass(500);
  await answer("catalogGetCities", cities());
  expect(screen.getByText("Ничего не найдено")).toBeTruthy();
});

const groups = (...names: string[]) => ({
  list: [{ group_id: 2, group_name: "Салон", options: names.map((name, place) => ({ id: place + 1, name })) }],
});

test.each([
  ["brand", "getBrands", { id: 7, name: "Lada" }],
  ["model", "getModelsCatalog", { id: 8, name: "Niva" }],
  ["generation", "getGenerationsCatalog", { folder_id: 9, model_id: 8, name: "Niva II" }],
] as const)(
  "a list that couldn't be loaded passes for no empty one, and comes when asked: %s",
  async (listType, name, item) => {
    const ad = { brand: { id: 7, name: "Lada" }, model: { id: 8, name: "Niva" } };
    show(() => <PickerList listType={listType} title="" onSelect={() => {}} />, asNew(ad));
    await pass(300);
    await answer(name);
    expect(screen.queryAllByRole("radio")).toEqual([]);
    await press("Повторить");
    await answer(name, { list: [item] });
    expect(screen.getByRole("radio").textContent).toContain(item.name);
  },
);

test("years need the models alone, and aren't called missing while those are loading", async () => {
  const ad = { brand: { id: 7, name: "Lada" }, model: { id: 8, name: "Niva" } };
  show(() => <PickerList listType="year" title="" onSelect={() => {}} />, asNew(ad));
  await answer("getGenerationsCatalog");
  expect(isThere("Повторить")).toBe(false);
  await answer("getModelsCatalog", { list: [{ id: 8, name: "Niva", start_year: 2009, end_year: 2009 }] });
  expect(screen.getByRole("radio").textContent).toBe("2009");
});

test("ticked options outlast the step, and a catalogue that came late takes none away", async () => {
  const option_groups = [{ id: 9, name: "Прочее", options: [{ id: 90, name: "Фаркоп" }] }];
  const { unmount } = show(AddOption, asNew({ option_groups }));
  await answer("getOptions");
  await press("Повторить");
  await answer("getOptions", groups("Люк", "Камера"));
  await tick("Люк");
  await tick("Камера");
  await tick("Люк");
  unmount();

  show(AddOption, {});
  expect(screen.getByRole("checkbox", { name: "Камера", checked: true })).toBeTruthy();
  await press("Далее");
  expect([moves, saved()]).toEqual([["addCity"], expect.objectContaining({ option_ids: [2, 90] })]);
});

test("a description is kept while it is typed, checked when typing pauses, and saved with the next step", async () => {
  const { unmount } = show(AddDescription, asNew());
  type("Звоните");
  await pass(1000);
  type("Звоните 89");
  unmount();
  await pass(2100);
  const checked = await answer("validateDraft", { description: { fouls: ["номер"] } });
  expect([checked, requests.waiting]).toMatchObject([{ data: { description: "Звоните 89" } }, []]);

  restoreSlices(store, {
    dictionaries: {
      constantsSupport: { "duz.validate_draft": { value: { description: { errText: ["Без номера"] } } } },
    },
  });
  show(AddDescription, {});
  expect([screen.getByRole<HTMLTextAreaElement>("textbox").value, isThere("Далее")]).toEqual(["Звоните 89", true]);
  expect(screen.getByText("Без номера")).toBeTruthy();
  await press("Далее");
  expect([moves, saved()]).toEqual([["preview"], expect.objectContaining({ description: "Звоните 89" })]);
});

test("a message to the moderators is saved however its screen is left", async () => {
  const { unmount } = show(MessageForModerator, asNew());
  await press("Назад");
  expect([moves, saved()]).toEqual([["back"], undefined]);
  type("Торг уместен");
  unmount();
  await pass(50);
  expect(saved()).toMatchObject({ message: "Торг уместен" });
});

async function pick(...names: string[]) {
  const assets = names.map((name) => ({ uri: `file:///${name}.jpg`, fileName: `${name}.jpg` }));
  jest.mocked(media.gallery).mockResolvedValueOnce({ assets });
  await press("Фото");
  await press("Галерея");
}
/** Ends the upload that runs; there is never more than one of a choice. */
const upload = async (isGood = true) => {
  const running = requests.take("uploadImage");
  const { name } = (running.params.file as { properties: { name: string } }).properties;
  void (isGood ? running.answer({ urls: { url_preview: `https://v/${name}` }, filename: name }) : running.fail());
  await pass(50);
};
const savedPhotos = () => (saved() as { images: { filename: string }[] }).images.map(({ filename }) => filename);

test("photos upload one by one, can be repeated, and keep the order that the seller gives them", async () => {
  const { unmount } = show(AddPhoto, asNew());
  await press("Далее");
  expect(toasts).toEqual(["Требуется загрузить хотя бы 1 фото"]);

  await pick("mistake", "front", "back", "seat", "wheel");
  expect(requests.waiting).toHaveLength(1);
  await press("Удалить фото 1");
  await upload();
  await upload(false);
  await press("Удалить фото 2");
  for (const _photo of ["back", "seat", "wheel"]) await upload();
  expect(screen.getAllByText("Не загружено")).toHaveLength(1);
  unmount();

  show(AddPhoto, {});
  await press(/Повторить/);
  expect(isThere("Далее")).toBe(false);
  await upload();
  await press("Сделать главным: фото 3");
  await press("Далее");
  expect([moves, savedPhotos()]).toEqual([["addDescription"], ["wheel.jpg", "front.jpg", "seat.jpg"]]);
});

test("a photo that arrives after its step was left is kept, but not in another ad", async () => {
  const { unmount } = show(AddPhoto, asNew());
  await pick("front", "back");
  unmount();
  await upload();
  expect(slEnteredAd(store.getState()).data?.images).toMatchObject([
    { filename: "front.jpg" },
    { file: { uri: "file:///back.jpg" } },
  ]);
  act(() => void store.dispatch({ type: ADSUBMISSION_CHECK_VIN_SUCCESS, payload: { car_id: car + 1, data: {} } }));
  await upload();
  expect(slTargetAd(store.getState())).toEqual({ car_id: car + 1, data: {} });
});

test("photos that are still to be uploaded at a logout aren't sent for the next user", async () => {
  const { unmount } = show(AddPhoto, asNew());
  await pick("front", "back");
  unmount();
  act(() => void store.dispatch({ type: PROFILE_LOGOUT }));
  restoreSlices(store, { options: { isAuth: true } });
  await upload();
  expect(requests.waiting).toEqual([]);
});

test("nothing is kept of a photo that arrives after its ad was deleted", async () => {
  const ad = { car_id: car, data: {} };
  const { unmount } = show(AddPhoto, { targetInfoAd: ad, cars: { [car]: ad } });
  await pick("front");
  unmount();
  act(() => void store.dispatch({ type: AD_LIST_DELETE_CAR_SUCCESS, payload: { id: car } }));
  await upload();
  expect(store.getState().ad.unsent).toEqual({});
});

test("a photo that arrives while the next one is chosen stays", async () => {
  show(AddPhoto, asNew());
  await pick("front");
  type Chosen = Awaited<ReturnType<typeof media.gallery>>;
  let choose = (_chosen: Chosen) => {};
  const chosen = new Promise<Chosen>((resolve) => {
    choose = resolve;
  });
  jest.mocked(media.gallery).mockReturnValueOnce(chosen);
  await press("Фото");
  await press("Галерея");
  await upload();
  choose({ assets: [{ uri: "file:///back.jpg", fileName: "back.jpg" }] });
  await pass(50);
  await upload();
  await press("Далее");
  expect(savedPhotos()).toEqual(["front.jpg", "back.jpg"]);
});

test("whoever comes back while his photos upload finds them, and can add others", async () => {
  const { unmount } = show(AddPhoto, asNew());
  await pick("front", "back");
  unmount();
  show(AddPhoto);
  await pick("seat");
  for (const _photo of ["back", "seat", "front"]) await upload();
  await press("Далее");
  expect(savedPhotos()).toEqual(["front.jpg", "back.jpg", "seat.jpg"]);
});

test("the photo that the camera took while the app was ended joins those that hadn't arrived then", async () => {
  const properties = { name: "back.jpg", fileSize: 9 };
  const files = [{ uri: "file:///back.jpg", fileType: "images", fileExtension: "jpg", properties }];
  const images = { value: files.map((file) => ({ urls: {}, file })), at: Date.now() };
  jest.mocked(media.findLost).mockResolvedValueOnce({ uri: "file:///seat.jpg", fileName: "seat.jpg" });
  show(AddPhoto, { ...asNew(), unsent: { [car]: { draft: { images } } } });
  await pass(50);
  for (const _photo of ["back", "seat"]) await upload();
  await press("Далее");
  expect(savedPhotos()).toEqual(["back.jpg", "seat.jpg"]);
});

test("a price that wasn't confirmed is there again, but isn't the ad's", async () => {
  const { unmount } = show(AddPrice, asNew());
  type("700000");
  unmount();
  show(AddPrice);
  expect(screen.getByDisplayValue("700 000")).toBeTruthy();
  expect(slTargetAd(store.getState()).data?.price).toBeUndefined();
  await press("Далее");
  expect(saved()).toMatchObject({ price: 700_000 });
});

test("an ad with a remark isn't published, and each part opens its step", async () => {
  const data: AdData = { brand: { id: 1, name: "Лада" }, price: 820_000 };
  const review_data = { year: { message: "Год не тот" } };
  const { unmount } = show(Preview, {
    isEdit: true,
    targetEditAd: { car_id: car, data, moderation_status: "done", review_data },
  });
  await press("Подтвердить и опубликовать");
  expect([toasts.length, saved(), screen.getAllByText("Год не тот").length]).toEqual([1, undefined, 1]);

  unmount();
  show(Preview, { ...asNew(data), isEdit: false });
  for (const part of [
    /Цена/,
    /Город/,
    "Добавить описание",
    "Добавить документы",
    "Сообщение модератору",
    /Состояние/,
  ]) {
    await press(part);
  }
  expect(moves).toEqual(["addPrice", "addCity", "addDescription", "doc", "messageForModerator", "list"]);
  await press("Подтвердить и опубликовать");
  expect([toasts.length, saved()]).toEqual([1, expect.objectContaining({ price: 820_000 })]);
  // Until it has arrived, nothing of it is changed.
  moves = [];
  await press(/Цена/);
  expect(moves).toEqual([]);
});
