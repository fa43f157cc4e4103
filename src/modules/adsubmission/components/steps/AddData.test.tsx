import { act, fireEvent, render, screen } from "@testing-library/react";
import { Analytics } from "@/services/Analytics";
import { startClock } from "@/start/testClock";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import { slEnteredAd } from "@/store/selectors/ad";
import type { AppStore } from "@/store/types";
import { adsubmissionActions } from "../../actions";
import { toUpdate } from "../../fields";
import type { AdData, AdSlice } from "../../types";
import { type StepParams, WizardContext, type WizardRoutes } from "../../wizard";
import { AddData } from "./AddData";

let store: AppStore;
let requests: ReturnType<typeof holdRequests>;
let goTo: jest.Mock;
/** What the last press on a picker has opened. */
let list: WizardRoutes["list"];
/** Every test has an ad of its own: the saves of one wait for each other. */
let car = 0;

beforeEach(() => {
  registerGroupMethods("adsubmission", adsubmissionActions);
  store = makeTestStore();
  requests = holdRequests({ adGetCar: () => ({ car: {}, last_draft: { car_data: server } }) });
  goTo = jest.fn();
  car += 1;
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  startClock();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const pass = () => act(() => jest.advanceTimersByTimeAsync(50));
const press = async (name: string | RegExp) => {
  fireEvent.click(screen.getByRole("button", { name }));
  await pass();
};
const choose = async (field: string, id: string, more: object = {}) => {
  await press(new RegExp(`^${field}:`));
  act(() => list.onSelect({ id, title: `${field} ${id}`, ...more }));
  await pass();
};
const type = (field: string, value: string) =>
  fireEvent.change(screen.getByRole("textbox", { name: field }), { target: { value } });
const shown = () => screen.getAllByRole("button", { name: /: / }).map((picker) => picker.getAttribute("aria-label"));
const draft = () => slEnteredAd(store.getState()).data;
const answer = async () => {
  void requests.take("getDictionaries").answer({});
  await pass();
};

let server: AdData;
async function open(data: AdData, ad: Partial<AdSlice> = {}, params: StepParams = {}) {
  server = data;
  restoreSlices(store, { options: { isAuth: true }, ad: { targetInfoAd: { car_id: car, data }, ...ad } });
  const wizard = {
    isEdit: false,
    params,
    goTo,
    open: (_route: string, opened: unknown) => {
      list = opened as WizardRoutes["list"];
    },
    back: jest.fn(),
    close: jest.fn(),
  };
  render(
    <StoreProvider store={store}>
      <WizardContext value={wizard}>
        <AddData />
      </WizardContext>
    </StoreProvider>,
  );
}

const whole: AdData = {
  brand: { id: 1, name: "Audi" },
  model: { id: 2, name: "A4" },
  folder: { id: 3, name: "B9" },
  year: 2017,
  body: { code: "SEDAN", name: "Седан" },
  door_count: 4,
  seat_count: 5,
  engine_type: { code: "PETROL", name: "Бензин" },
  engine_capacity: 1984,
  engine_power: 190,
  transmission: { code: "AT", name: "Автомат" },
  transmission_drive: { code: "ALL", name: "Полный" },
  wheel: { code: "LEFT", name: "Левый" },
  color: { code: "WHITE", name: "Белый" },
  mileage: 45_000,
  condition: { code: "GOOD", name: "Хорошее" },
  owners_count: 1,
  pts_type: { code: "ORIGINAL", name: "Оригинал" },
};

test("a field loses what doesn't go with the one before it, and can be chosen only after that", async () => {
  await open(whole);
  await answer();
  const chain = () =>
    shown()
      .slice(0, 4)
      .map((label) => label?.replace(/^.*: /, ""));
  await choose("Марка", "1");
  expect(chain()).toEqual(["Audi", "A4", "B9", "2017"]);
  await choose("Поколение", "4", { start_year: 2016, end_year: 2019 });
  expect(chain()).toEqual(["Audi", "A4", "Поколение 4", "2017"]);
  await choose("Поколение", "5", { start_year: 2019, end_year: 2021 });
  expect(chain()).toEqual(["Audi", "A4", "Поколение 5", "Не указана"]);
  await choose("Марка", "9");
  expect(chain()).toEqual(["Марка 9", "Не указана", "Не указана", "Не указана"]);
  expect(screen.getByRole("button", { name: /^Поколение/ }).getAttribute("aria-disabled")).toBe("true");
  expect(draft()).toMatchObject({ brand: { id: 9 }, model: { id: 0 }, folder: undefined, year: undefined });
});

test.each<[field: string, typed: string, remark: string | undefined]>([
  ["Объем, л", "", "укажите объем более 0 л"],
  ["Объем, л", "0.0", "укажите объем более 0 л"],
  ["Объем, л", "0,5", undefined],
  ["Мощность, л.с.", "0", "укажите мощность более 0 л.с."],
  ["Пробег, км", "0", "укажите пробег более 0 км"],
  ["Пробег, км", "7", undefined],
])("%s: %j", async (field, typed, remark) => {
  await open(whole, {}, { prevScreen: "preview" });
  await answer();
  type(field, typed);
  expect(screen.queryByRole("button", { name: "Вернуться" })).toBeNull();
  await press("Сохранить");
  expect(screen.queryAllByText(/^Пожалуйста/)).toEqual(remark ? [screen.getByText(`Пожалуйста, ${remark}`)] : []);
  expect(goTo.mock.calls).toEqual(remark ? [] : [["preview"]]);
  // What was typed a moment ago is saved, too.
  if (!remark)
    expect(requests.take("updateDraft").params.data).toMatchObject(
      field === "Пробег, км" ? { mileage: 7 } : { engine_capacity: 500 },
    );
});

test("what isn't chosen is named; an electric car has no cylinders to ask for", async () => {
  await open({ ...whole, body: undefined, condition: undefined, transmission: undefined });
  await answer();
  await press("Далее");
  expect(screen.getAllByText(/^Пожалуйста/).map(({ textContent }) => textContent)).toEqual([
    "Пожалуйста, укажите тип кузова",
    "Пожалуйста, укажите коробку",
    "Пожалуйста, укажите состояние",
  ]);
  await choose("Тип двигателя", "ELECTRO");
  expect(screen.queryByRole("textbox", { name: "Объем, л" })).toBeNull();
  expect(toUpdate(draft() ?? {})).toMatchObject({ engine_type_code: "ELECTRO", engine_capacity: undefined });
});

test.each([
  ["what the check left open", {}, { mileage: undefined }, ["Пробег, км"]],
  [
    "all, when it comes from the preview",
    { prevScreen: "preview" as const },
    {},
    ["Объем, л", "Мощность, л.с.", "Пробег, км"],
  ],
])("the form of a car that was found asks for %s", async (_what, params, open_, numbers) => {
  await open({ ...whole, ...open_ }, { isTypeAuto: true }, params);
  await answer();
  expect(screen.getAllByRole("textbox").map((field) => field.getAttribute("aria-label"))).toEqual(numbers);
});

test("a value that the moderator has marked keeps the form until it is another one", async () => {
  const review_data = { color: { message: "На фото чёрная" } };
  const rejected = { car_id: car, data: whole, moderation_status: "done", last_review_result: "rejected", review_data };
  await open({}, { isEdit: true, cars: { [car]: rejected }, targetEditAd: rejected }, { prevScreen: "preview" });
  await answer();
  expect(screen.getByText("На фото чёрная")).toBeTruthy();
  await press("Сохранить");
  expect(goTo).not.toHaveBeenCalled();
  await choose("Цвет", "BLACK");
  await press("Сохранить");
  expect(goTo).toHaveBeenCalledWith("preview");
});

test("without its lists the form can't be filled in, but asked for again", async () => {
  await open({});
  void requests.take("getDictionaries").fail();
  await pass();
  expect(screen.queryByText("Далее")).toBeNull();
  await press("Попробовать еще раз");
  await answer();
  expect(shown()).toHaveLength(8);
});

test("a form whose lists have come before stands at once, and stays when they can't be loaded anew", async () => {
  const conditionsTypes = { 1: { id: 1, code: "GOOD", name: "Хорошее" } };
  restoreSlices(store, { dictionaries: { adsubmissionFieldValues: { conditionsTypes } } });
  await open(whole);
  expect(screen.getByText("Далее")).toBeTruthy();
  void requests.take("getDictionaries").fail();
  await pass();
  expect(screen.getByText("Далее")).toBeTruthy();
});
