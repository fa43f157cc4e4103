import { Toast } from "@/library/Toast";
import { ENTER_NAME_OPEN } from "@/modules/entername/types";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { PROFILE_OPEN_AD_SUBMISSION } from "../types";
import { onOpenAdSubmission } from "./sellCar";

const func = getMethods();
const alert = jest.spyOn(Toast, "alert").mockImplementation();
beforeEach(() => alert.mockClear());

test.each([
  [{ brand: { name: "Toyota" }, model: { name: "Camry" }, vin: "1" }, "для Toyota Camry"],
  [{ brand: { name: "Toyota" } }, "для Toyota"],
  [{ regNumberMask: "А 123 ВС 77", vin: "1" }, "для авто с Госномером А 123 ВС 77"],
  [{ vin: "XTA" }, "для авто с VIN XTA"],
  [{ brand: "damaged" }, "для авто с VIN "],
])("an unfinished ad %j is called %p; a new one drops it", async (data, called) => {
  const store = makeTestStore();
  restoreSlices(store, { ad: { step: "photo", targetInfoAd: { data } } });
  await store.dispatch(onOpenAdSubmission({}, func));
  expect(alert).toHaveBeenCalledWith(
    expect.objectContaining({ message: `Вы уже начали создавать объявление ${called}` }),
  );
  const [{ buttons = [] }] = alert.mock.lastCall ?? [{}];
  buttons[1]?.onPress?.();
  expect(store.getState().ad.targetInfoAd).toEqual({ data });
  buttons[0]?.onPress?.();
  expect(store.getState().ad).toMatchObject({ step: "", targetInfoAd: {} });
});

test("a guest begins an ad at once, a user without a name tells it first", async () => {
  const store = makeTestStore();
  await store.dispatch(onOpenAdSubmission({}, func));
  expect(store.getState().lastActionType).toBe(PROFILE_OPEN_AD_SUBMISSION);
  store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
  await store.dispatch(onOpenAdSubmission({}, func));
  expect(store.getState().lastActionType).toBe(ENTER_NAME_OPEN);
});
