import { RestV2 } from "@/api";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { FILTER_CHECK_CARS, type FilterFormValues } from "../types";
import { filterActions } from ".";

/** The counts that were asked for, with what ends each. */
let asked: { filter: unknown; answer(total: string): void; fail(): void }[];
let store: ReturnType<typeof makeTestStore>;

beforeEach(() => {
  jest.useFakeTimers();
  asked = [];
  store = makeTestStore();
  jest.spyOn(RestV2, "request").mockImplementation(
    (_name, params) =>
      new Promise((resolve, reject) => {
        const { filter } = params as { filter: unknown };
        asked.push({ filter, answer: (total_s) => resolve({ total_s }), fail: () => reject(new Error("offline")) });
      }),
  );
});
afterEach(() => jest.useRealTimers());

const change = (values: FilterFormValues) => store.dispatch(filterActions.onCheckCars(values, getMethods()));
const shown = async () => {
  await jest.advanceTimersByTimeAsync(0);
  const { searcher, loaded } = store.getState();
  return loaded[FILTER_CHECK_CARS] ? "counting" : searcher.cars_count_in_filter;
};
const priceTo = (endValue: string) => ({ price: { endValue } });

test("changes are counted once, half a second after the last; only the form on screen has a number", async () => {
  for (const end of ["1", "10", "100"]) {
    await change(priceTo(end));
    await jest.advanceTimersByTimeAsync(400);
  }
  expect(asked).toEqual([]);
  await jest.advanceTimersByTimeAsync(100);
  expect(asked.map(({ filter }) => filter)).toEqual([{ price_to: 100 }]);

  await change(priceTo("200"));
  asked[0].answer("1");
  expect(await shown()).toBe("counting");
  await jest.advanceTimersByTimeAsync(500);
  asked[1].answer("2");
  expect(await shown()).toBe("2");

  await change(priceTo("300"));
  await jest.advanceTimersByTimeAsync(500);
  asked[2].fail();
  expect(await shown()).toBe("");
});

test("the list shows the offers that were counted, also for a credit whose amount the bank has approved", async () => {
  restoreSlices(store, { user: { creditLimitPotential: { amount: 77_500 } } });
  restoreSlices(store, { searcher: { filter: { label_code: ["SALE"] } } });
  const report = jest.spyOn(Analytics, "customEvent").mockReturnValue();
  const values = { credit: { enable: true } };
  await change(values);
  await jest.advanceTimersByTimeAsync(500);
  await store.dispatch(filterActions.onSave(values, getMethods()));
  expect(asked[0].filter).toMatchObject({ max_monthly_payment: 77_500 });
  expect(store.getState().searcher.filter).toEqual(asked[0].filter);
  // What the form doesn't show is no choice of the user's.
  expect(report).toHaveBeenCalledWith("search_form_search_btn", { info: { max_monthly_payment: 77_500 } });
});

test("a form that closes ends the count that waits", async () => {
  const getOpening = jest.spyOn(Navigation, "getOpening").mockReturnValue("filter:1");
  await change(priceTo("1"));
  getOpening.mockReturnValue(undefined);
  await jest.advanceTimersByTimeAsync(1000);
  expect(asked).toEqual([]);
});
