import { act, fireEvent, render, screen } from "@testing-library/react";
import { Analytics } from "@/services/Analytics";
import { startClock } from "@/start/testClock";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import type { AppStore } from "@/store/types";
import { adsubmissionActions } from "../../actions";
import type { AdSlice } from "../../types";
import { WizardContext } from "../../wizard";
import { CheckVin } from "./CheckVin";

let store: AppStore;
let requests: ReturnType<typeof holdRequests>;
let goTo: jest.Mock;

beforeEach(() => {
  registerGroupMethods("adsubmission", adsubmissionActions);
  store = makeTestStore();
  requests = holdRequests();
  goTo = jest.fn();
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  startClock();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = async (text: string) => {
  fireEvent.click(screen.getByText(text));
  await pass(1100);
};
const field = () => screen.getByRole<HTMLInputElement>("textbox");
const status = () => store.getState().ad.statusCheckVin;

async function open(ad: Partial<AdSlice> = {}) {
  restoreSlices(store, { options: { isAuth: true }, ad });
  const wizard = { isEdit: false, params: {}, goTo, open: jest.fn(), back: jest.fn(), close: jest.fn() };
  render(
    <StoreProvider store={store}>
      <WizardContext value={wizard}>
        <CheckVin />
      </WizardContext>
    </StoreProvider>,
  );
  await pass();
}

test.each<[what: string, ad: Partial<AdSlice>, number: string, status: string]>([
  [
    "a car that was found",
    { statusCheckVin: "success", targetInfoAd: { data: { reg_number: "А123ВС77" } } },
    "а 123 вс 77",
    "success",
  ],
  ["a VIN that nobody knows", { statusCheckVin: "noData", targetInfoAd: { data: { vin: "XTA" } } }, "XTA", "noData"],
  ["a result whose number is gone", { statusCheckVin: "wrongNumber" }, "", "none"],
])("opened again: %s", async (_what, ad, number, expected) => {
  await open(ad);
  expect([field().value, status()]).toEqual([number, expected]);
});

test("a number is asked about once, and stays as it is until the answer", async () => {
  await open();
  await press("Ввести VIN");
  fireEvent.change(field(), { target: { value: "xta21013001234567" } });
  for (let times = 0; times < 2; times += 1) {
    fireEvent.keyDown(field(), { key: "Enter" });
    await pass();
  }
  expect(requests.sent).toEqual(["createDraft"]);
  expect(field().readOnly).toBe(true);
  expect(requests.take("createDraft").params).toMatchObject({ vin: "XTA21013001234567" });
});

test("a draft that the user has already opens once it is loaded", async () => {
  await open();
  fireEvent.change(field(), { target: { value: "а123вс77" } });
  await press("Проверить");
  void requests.take("createDraft").answer({ error_code: 205, error_data: { car_id: 9 } });
  await pass();
  const answer = { car: { moderation_status: "pending" }, last_draft: { car_data: { year: 2017 } } };
  await press("Редактировать объявление");
  void requests.take("adGetCar").fail();
  await pass();
  expect(goTo).not.toHaveBeenCalled();
  await press("Редактировать объявление");
  void requests.take("adGetCar").answer(answer);
  await pass();
  expect(goTo).toHaveBeenCalledWith("addData");
  void requests.take("adGetCar").answer(answer);
  await pass();
  expect(requests.take("updateDraft").params).toMatchObject({ car_id: 9, data: { year: 2017 } });
});
