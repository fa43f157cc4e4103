import { RestV2 } from "@/api";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { walletActions } from "./actions";
import { slFlyerForWallet, slTransactionHistory } from "./selectors";
import { WALLET_GET_TRANSACTIONS } from "./types";

const func = getMethods();
const request = jest.spyOn(RestV2, "request");
const movements = (...amounts: number[]) =>
  amounts.map((amount, id) => ({ id, amount, description: "Отчёт", createdAt: "2026-03-05T12:00:00" }));

let store: AppStore;
const wallet = () => store.getState().wallet;
const load = (isFon = true) => store.dispatch(walletActions.onGetTransactions({ isFon }, func));
/** Loads so many movements; tells whether something new has come since the user last looked. */
async function bring(count: number): Promise<boolean> {
  request.mockResolvedValue({ items: movements(...Array(count).fill(1)) });
  await load();
  expect(wallet().history).toHaveLength(count);
  return wallet().isNewTransaction;
}

beforeEach(() => {
  jest.useFakeTimers();
  request.mockReset();
  store = makeTestStore();
  restoreSlices(store, { options: { isAuth: true }, user: { id: 1 } });
});

test("amounts are written with their sign", () => {
  restoreSlices(store, { wallet: { history: movements(1500, -1500, 1500.5, 0) } });
  const rows = slTransactionHistory(store.getState());
  expect(rows.map(({ amount }) => amount.replaceAll("\u00a0", " "))).toEqual([
    "+1 500 ₽",
    "-1 500 ₽",
    "+1 500,5 ₽",
    "0 ₽",
  ]);
  expect(rows[0]).toMatchObject({ id: 0, name: "Отчёт", date: "05.03.2026" });
});

test("more movements than before are news until the wallet is opened", async () => {
  expect([await bring(0), await bring(3), await bring(3), await bring(2)]).toEqual([false, true, true, true]);
  await store.dispatch(walletActions.onOpen({}, func));
  expect([wallet().isNewTransaction, wallet().isFirstOpen, await bring(2), await bring(1)]).toEqual(
    Array(4).fill(false),
  );
  request.mockRejectedValue(new Error("offline"));
  await load();
  expect(wallet().history).toHaveLength(1);
});

test("a load that its user has not waited for brings nothing to the next one", async () => {
  request.mockResolvedValue({ items: movements(1) });
  const loading = load(false);
  expect(store.getState().loaded[WALLET_GET_TRANSACTIONS]).toBe(true);
  store.dispatch({ type: PROFILE_LOGOUT });
  restoreSlices(store, { options: { isAuth: true }, user: { id: 2 } });
  await jest.advanceTimersByTimeAsync(1500);
  await loading;
  expect([request.mock.calls, wallet().history, store.getState().loaded[WALLET_GET_TRANSACTIONS]]).toEqual([
    [],
    [],
    false,
  ]);
});

test("of two flyers for one position the less weighty is shown", () => {
  const flyer = (alias: string, weight: number, position: number) => ({
    alias,
    weight,
    place: [{ name: "wallet", position }],
  });
  restoreSlices(store, { promo: { banners: [flyer("light", 1, 0), flyer("heavy", 2, 0), flyer("top", 3, 1)] } });
  const { 0: first, 1: second } = slFlyerForWallet(store.getState());
  expect([first?.id, second?.id]).toEqual(["light", "top"]);
});
