import { RestV2 } from "@/api";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { favoritesActions } from "./actions";

const CARS = [1, 2, 3, 4];
const record = (id: number) => ({ id, uuid: `u${id}`, videos: [] });

interface Call {
  name: string;
  params: { cars_ids?: number[]; car_id?: number; filter?: { id: number[] } };
  /** Whose request it is. */
  account: string;
  end(isGood?: boolean): Promise<void>;
}

let store: AppStore;
let calls: Call[];
/** What each account keeps on the server. */
let kept: Record<string, Set<number>>;
const user = () => {
  const { options, user: found } = store.getState();
  return options.isAuth ? String(found.id) : "guest";
};
/** Lets all that needs no answer go on. Waiting for timers would take a hundred times as long. */
async function flush() {
  for (let turn = 0; turn < 30; turn += 1) await undefined;
}
const local = () => Object.values(store.getState().favorites.cars).map(({ id }) => id);

/** Answers as the server does; like the client of the API, it gives nothing to a user who came later. */
function answer({ name, params, account }: Call): unknown {
  const cars = kept[account] ?? new Set();
  kept[account] = cars;
  for (const id of params.cars_ids ?? []) cars.add(id);
  if (params.car_id) cars.delete(params.car_id);
  if (name === "getFavoriteCars") return { cars: [...cars].map((id) => ({ id })) };
  return name === "getCars" ? { results: params.filter?.id.map(record), total: 0, total_s: "" } : {};
}

beforeEach(() => {
  jest.useFakeTimers();
  store = makeTestStore();
  calls = [];
  kept = {};
  jest.spyOn(RestV2, "getTokens").mockImplementation(async () => ({ UrlHost: "", tokenKavo: user() }));
  const request = (
    name: string,
    { tokens, ...params }: Call["params"] & { tokens?: unknown },
    { as }: { as?: object },
  ) => {
    const account = as && "tokenKavo" in as ? String(as.tokenKavo) : user();
    return new Promise((resolve, reject) => {
      const call: Call = {
        name,
        params,
        account,
        async end(isGood = true) {
          calls.splice(calls.indexOf(call), 1);
          const result = isGood ? answer(call) : undefined;
          if (isGood && (!tokens || account === user())) resolve(result);
          else reject({ ok: false, status: isGood ? "inAppAbort" : 500 });
          await flush();
        },
      };
      calls.push(call);
    });
  };
  jest
    .spyOn(RestV2, "request")
    .mockImplementation(((name: string, params = {}, options = {}) => request(name, params, options)) as never);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const signIn = (id: string) => {
  store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
  restoreSlices(store, { user: { id } });
  void store.dispatch(favoritesActions.onSyncCars({}, getMethods()));
};
const press = (id: number) => {
  const uuid = `u${id}`;
  const isKept = local().includes(id);
  const action = isKept
    ? favoritesActions.onDelFavorites({ id, uuid }, getMethods())
    : favoritesActions.onAddFavorites({ id, uuid, info: record(id) }, getMethods());
  void store.dispatch(action);
};
const endAll = async () => {
  await flush();
  while (calls.length > 0) await calls[0].end();
};

test("hearts end as they were last pressed, in the account of whoever pressed them, whatever comes when", async () => {
  let seed = 7;
  const random = (limit: number) => {
    seed = (seed * 16807) % 2147483647;
    return seed % limit;
  };
  for (let round = 0; round < 1000; round += 1) {
    kept = {};
    const wanted: Record<string, Set<number>> = { guest: new Set(), a: new Set(), b: new Set() };
    for (let step = 0; step < 12; step += 1) {
      await flush();
      const turn = random(10);
      if (turn < 5) {
        const id = CARS[random(CARS.length)];
        const isKept = local().includes(id);
        press(id);
        if (isKept) wanted[user()].delete(id);
        else wanted[user()].add(id);
      } else if (turn < 8) {
        await calls[random(calls.length)]?.end();
      } else if (user() === "guest") {
        const id = random(2) ? "a" : "b";
        wanted[id] = new Set([...wanted[id], ...wanted.guest]);
        signIn(id);
      } else {
        store.dispatch({ type: PROFILE_LOGOUT });
        wanted.guest = new Set();
      }
    }
    await endAll();
    const sorted = (ids: Iterable<number> = []) => [...ids].sort();
    expect({ round, a: sorted(kept.a), b: sorted(kept.b) }).toEqual({
      round,
      a: sorted(wanted.a),
      b: sorted(wanted.b),
    });
    if (user() !== "guest") void store.dispatch(favoritesActions.onLoadCars({}, getMethods()));
    await endAll();
    expect({ round, local: sorted(local()) }).toEqual({ round, local: sorted(wanted[user()]) });
    store.dispatch({ type: PROFILE_LOGOUT });
  }
});

test("what the server refuses is taken back, in its old place", async () => {
  signIn("a");
  await endAll();
  press(1);
  await flush();
  await calls[0].end(false);
  expect(local()).toEqual([]);
  press(1);
  await flush();
  await calls[0].end();
  const { idTime } = store.getState().favorites.cars.u1;
  press(1);
  await flush();
  expect(local()).toEqual([]);
  await calls[0].end(false);
  expect(store.getState().favorites.cars.u1.idTime).toBe(idTime);
});

test("a guest's cars stay until his account has them", async () => {
  press(1);
  press(2);
  expect(calls).toEqual([]);
  signIn("a");
  await flush();
  expect(calls).toMatchObject([{ name: "addFavoriteCar", params: { cars_ids: [1, 2] } }]);
  await calls[0].end(false);
  expect(calls).toEqual([]);
  expect(local()).toEqual([1, 2]);
  void store.dispatch(favoritesActions.onLoadCars({}, getMethods()));
  await endAll();
  expect([[...kept.a], local()]).toEqual([
    [1, 2],
    [1, 2],
  ]);
});

test("an account that gets its cars late costs the next user none of his", async () => {
  press(1);
  signIn("a");
  await flush();
  store.dispatch({ type: PROFILE_LOGOUT });
  press(2);
  signIn("b");
  await flush();
  const [ofFirst, ofSecond] = calls;
  await ofFirst.end();
  await calls.find(({ account }) => account === "a")?.end();
  await ofSecond.end(false);
  void store.dispatch(favoritesActions.onLoadCars({}, getMethods()));
  await endAll();
  expect([[...kept.a], [...kept.b], local()]).toEqual([[1], [2], [2]]);
});

test("a car that was taken out of the list can be put back while the list is shown", async () => {
  press(1);
  const heart = (isFavorites: boolean) =>
    store.dispatch(favoritesActions.onFavorites({ id: 1, uuid: "u1", isFavorites }, getMethods()));
  const { idTime } = store.getState().favorites.cars.u1;
  await heart(true);
  await heart(true);
  expect(store.getState().favorites).toMatchObject({ cars: {}, bufferDeleted: { u1: { id: 1 } } });
  // Until then a credit can be asked for it, too.
  await store.dispatch(favoritesActions.onOpenCarCreditInfo({ uuid: "u1" }, getMethods()));
  expect(store.getState().searcher.openCar).toMatchObject({ id: 1 });
  jest.setSystemTime(Date.now() + 5000);
  await heart(false);
  await heart(false);
  expect(store.getState().favorites).toMatchObject({ cars: { u1: { idTime } }, bufferDeleted: {} });
});
