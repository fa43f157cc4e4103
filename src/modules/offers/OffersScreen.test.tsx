import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { RestV2 } from "@/api";
import { Analytics } from "@/services/Analytics";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { OffersScreen } from "./OffersScreen";
import { OFFERS_GET_CREDIT_STATUSES, OFFERS_GET_CREDIT_STATUSES_SUCCESS } from "./types";

const customEvent = jest.spyOn(Analytics, "customEvent");
const request = jest.spyOn(RestV2, "request");
const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  customEvent.mockReset();
  request.mockReset().mockRejectedValue(new Error("offline"));
});
afterEach(cleanup);

type Statuses = Partial<Record<"pos" | "finara", string>>;
const requests = (statuses: Statuses) =>
  Object.fromEntries(Object.entries(statuses).map(([bank, status]) => [bank, { status }]));

async function open(statuses: Statuses, isLoading = false) {
  const store = makeTestStore();
  const pages = (bank: string) => ({
    id: bank,
    alias: bank,
    value: { approved: { title: `${bank}: да` }, refused: { title: `${bank}: нет` } },
  });
  restoreSlices(store, {
    user: { creditStatuses: requests(statuses) },
    dictionaries: { constantsSupport: { "creditRequest.pos": pages("pos"), "creditRequest.finara": pages("finara") } },
  });
  const load = () => act(() => void store.dispatch({ type: OFFERS_GET_CREDIT_STATUSES }));
  if (isLoading) load();
  render(
    <StoreProvider store={store}>
      <OffersScreen componentId="offers" />
    </StoreProvider>,
  );
  await pass();
  const bring = (next: Statuses) =>
    act(() => {
      store.dispatch({ type: OFFERS_GET_CREDIT_STATUSES_SUCCESS, payload: { creditStatuses: requests(next) } });
    });
  return { bring, load };
}
const reports = () => customEvent.mock.calls.flatMap(([name, params]) => (name === "show_pos_screen" ? [params] : []));

test.each<[Statuses, string]>([
  [{ pos: "approved", finara: "refused" }, "finara: нет"],
  [{ pos: "refused", finara: "created" }, "pos: нет"],
  [{ pos: "confirmed" }, "Повторить"],
])("of the requests %j the page %j is shown", async (statuses, text) => {
  await open(statuses);
  expect(screen.getByText(text)).toBeTruthy();
});

test("nothing is shown as decided while the screen opens and the banks are asked", async () => {
  const { bring } = await open({ pos: "approved" }, true);
  expect(screen.queryByText("pos: да")).toBeNull();
  bring({ pos: "refused" });
  expect(screen.getByText("pos: нет")).toBeTruthy();
});

test("a decision replaces the loans on offer at once; what it all came to is reported once", async () => {
  const { bring, load } = await open({});
  fireEvent.click(screen.getByText("Повторить"));
  await pass();
  expect(request.mock.calls.map(([name]) => name)).toEqual(["getLoanCalculator", "getLoanCalculator"]);
  load();
  expect(screen.getByText("Повторить")).toBeTruthy();
  bring({ pos: "refused" });
  expect(screen.getByText("pos: нет")).toBeTruthy();
  await pass(3000);
  bring({ pos: "refused", finara: "approved" });
  expect(screen.getByText("finara: да")).toBeTruthy();
  await pass(3999);
  expect(reports()).toEqual([]);
  await pass(1);
  expect(reports()).toEqual([expect.objectContaining({ status: "refused", finaraStatus: "approved" })]);
});
