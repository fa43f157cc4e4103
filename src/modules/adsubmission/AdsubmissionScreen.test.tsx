import { act, fireEvent, render, screen } from "@testing-library/react";
import { back } from "@/platform/back";
import { Analytics } from "@/services/Analytics";
import { startClock } from "@/start/testClock";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import type { AppStore } from "@/store/types";
import { AdsubmissionScreen } from "./AdsubmissionScreen";
import type { AdData, AdSlice, AdWizardStep } from "./types";

let store: AppStore;
/** Newest last. */
let listeners: (() => boolean)[];

beforeEach(() => {
  store = makeTestStore();
  listeners = [];
  holdRequests({
    adGetCar({ car_id }) {
      const { targetInfoAd, targetEditAd } = store.getState().ad;
      const ad = targetEditAd.car_id === car_id ? targetEditAd : targetInfoAd;
      return { car: { moderation_status: ad.moderation_status }, last_draft: { car_data: ad.data } };
    },
  });
  jest.spyOn(back, "listen").mockImplementation((listener) => {
    listeners.push(listener);
    return () => void listeners.splice(listeners.indexOf(listener), 1);
  });
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  startClock();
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

async function open(ad: Partial<AdSlice>) {
  restoreSlices(store, { options: { isAuth: true }, app: { isShowInfoWelcomAd: false }, ad });
  render(
    <StoreProvider store={store}>
      <AdsubmissionScreen />
    </StoreProvider>,
  );
  await pass();
}
const begun = (step: AdWizardStep, data: AdData = {}): Partial<AdSlice> => ({
  step,
  targetInfoAd: { car_id: 1, data, moderation_status: "pending" },
});
const edited = (data: AdData): Partial<AdSlice> => ({
  isEdit: true,
  targetEditAd: { car_id: 2, data, moderation_status: "done" },
});

test.each<[what: string, ad: Partial<AdSlice>, title: string, done: string | undefined]>([
  ["a new ad", {}, "Госномер или VIN", "12.5"],
  ["one whose car was checked", begun("vin"), "Госномер или VIN", "12.5"],
  ["one without photos", begun("photo"), "Фото автомобиля", "75"],
  ["one that was begun elsewhere", begun("", { city: { id: 1, name: "Омск" } }), "Цена", "62.5"],
  ["a published ad", edited({}), "Предпросмотр объявления", undefined],
])("%s opens at its step", async (_what, ad, expected, progress) => {
  await open(ad);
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
  await open(edited({ price: 900_000 }));
  await press(screen.getByText("Цена"));
  expect(title()).toBe("Цена");
  const field = () => screen.getByRole<HTMLInputElement>("textbox", { name: /^Цена/ });
  fireEvent.change(field(), { target: { value: "800000" } });
  await pressBack();
  expect([title(), isClosed()]).toEqual(["Предпросмотр объявления", false]);
  // What he has entered waits there until he confirms it.
  await press(screen.getByText("Цена"));
  expect(field().value).toBe("800 000");
  await pressBack();
  await pressBack();
  expect(isClosed()).toBe(true);
});
