import { act, fireEvent, render, screen } from "@testing-library/react";
import { back } from "@/platform/back";
import { Analytics } from "@/services/Analytics";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import type { AppStore } from "@/store/types";
import { AdsubmissionScreen } from "./AdsubmissionScreen";
import type { AdData, AdSlice, AdWizardStep } from "./types";

let store: AppStore;
/** Newest last. */
let listeners: (() => boolean)[];
let now = Date.now();

beforeEach(() => {
  store = makeTestStore();
  listeners = [];
  holdRequests();
  jest.spyOn(back, "listen").mockImplementation((listener) => {
    listeners.push(listener);
    return () => void listeners.splice(listeners.indexOf(listener), 1);
  });
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  now += 1e6;
  jest.useFakeTimers({ now, doNotFake: ["setImmediate"] });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
// Looking for roles takes long in a page as large as this.
const press = async (what: HTMLElement) => {
  fireEvent.click(what);
  await pass(1100);
};
const pressBack = async () => {
  act(() => void [...listeners].reverse().some((listener) => listener()));
  await pass(500);
};
const title = () => [...document.querySelectorAll("h1")].at(-1)?.textContent;
const done = () => screen.queryByLabelText("Заполнение объявления")?.getAttribute("aria-valuenow");
const isClosed = () => store.getState().lastActionType.endsWith("ADSUBMISSION_CLOSE");

async function open(ad: Partial<AdSlice>, modification?: "editable") {
  restoreSlices(store, { options: { isAuth: true }, app: { isShowInfoWelcomAd: false }, ad });
  render(
    <StoreProvider store={store}>
      <AdsubmissionScreen modification={modification} />
    </StoreProvider>,
  );
  await pass();
}
const begun = (step: AdWizardStep, data: AdData = {}): Partial<AdSlice> => ({
  step,
  targetInfoAd: { car_id: 1, data },
});
const edited = (data: AdData, moderation_status = "pending"): Partial<AdSlice> => {
  const ad = { car_id: 2, data, moderation_status };
  return { isEdit: true, targetEditAd: ad, cars: { 2: ad } };
};

test.each<
  [what: string, ad: Partial<AdSlice>, modification: "editable" | undefined, title: string, done: string | undefined]
>([
  ["a new ad", {}, undefined, "Госномер или VIN", "12.5"],
  ["one whose car was checked", begun("vin"), undefined, "Госномер или VIN", "12.5"],
  ["one without photos", begun("photo"), undefined, "Фото автомобиля", "75"],
  ["a draft from the list", edited({ option_groups: [] }), "editable", "Город продажи", "50"],
  ["a published ad", edited({}, "done"), "editable", "Предпросмотр объявления", undefined],
  ["a published ad, from a message", edited({}, "done"), undefined, "Предпросмотр объявления", "100"],
])("%s opens at its step", async (_what, ad, modification, expected, progress) => {
  await open(ad, modification);
  expect([title(), done()]).toEqual([expected, progress]);
  await pressBack();
  expect(isClosed()).toBe(true);
});

test("the cross asks before it leaves an ad that was begun", async () => {
  await open(begun("price"));
  await press(screen.getByLabelText("Закрыть"));
  await press(screen.getByText("Остаться"));
  expect(isClosed()).toBe(false);
  await press(screen.getByLabelText("Закрыть"));
  await press(screen.getByText("Выйти"));
  expect(isClosed()).toBe(true);
});

test("a step of a finished ad lies over its preview, and leads back there", async () => {
  await open(edited({ price: 900_000 }, "done"), "editable");
  await press(screen.getByText("Цена"));
  expect(title()).toBe("Цена");
  await pressBack();
  expect([title(), isClosed()]).toEqual(["Предпросмотр объявления", false]);
  await pressBack();
  expect(isClosed()).toBe(true);
});
