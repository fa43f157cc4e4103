/** How long the browser takes for each request to open the database, one after the other; the last holds for the rest. */
let answersAfter: number[];
/** Whether a page that was left keeps the tables to itself. */
let isHeld: boolean;

function transaction() {
  const begun = {
    error: null,
    objectStore: () => ({ getKey() {} }),
    abort: () => begun.onabort(),
    onabort() {},
    oncomplete() {},
  };
  if (!isHeld) setTimeout(() => begun.oncomplete());
  return begun;
}

beforeEach(() => {
  jest.useFakeTimers();
  isHeld = false;
  localStorage.clear();
  const open = () => {
    const request: { result: object; onsuccess?(): void } = { result: { transaction } };
    const [ms] = answersAfter.length > 1 ? answersAfter.splice(0, 1) : answersAfter;
    if (ms < Infinity) setTimeout(() => request.onsuccess?.(), ms);
    return request;
  };
  Object.assign(globalThis, { indexedDB: { open } });
});
afterEach(() => {
  jest.useRealTimers();
  Reflect.deleteProperty(globalThis, "indexedDB");
});

/** A start of the app: whether it has its database after this time, goes on without, or still waits. */
let state: "waits" | "open" | "without";
async function start(ms: number) {
  state = "waits";
  jest.isolateModules(() => {
    const { openDatabase }: typeof import("./database") = require("./database");
    openDatabase().then(
      () => {
        state = "open";
      },
      () => {
        state = "without";
      },
    );
  });
  await jest.advanceTimersByTimeAsync(ms);
  return state;
}

test("a first start soon goes on without a database that stays silent", async () => {
  answersAfter = [Infinity];
  expect(await start(4000)).toBe("without");
});

test.each([
  ["is slow", [20_000], 21_000, "open"],
  ["leaves one request unanswered", [Infinity, 10], 4000, "open"],
  ["never answers", [Infinity], 40_000, "without"],
])("a later start, which has a login to lose, has patience with a browser that %s", async (_what, delays, ms, end) => {
  answersAfter = [10];
  expect(await start(100)).toBe("open");
  answersAfter = delays;
  expect(await start(ms)).toBe(end);
});

test("a start that finds the tables held by another page goes on without them, after a while", async () => {
  answersAfter = [10];
  isHeld = true;
  expect(await start(5000)).toBe("waits");
  expect(await start(10_000)).toBe("without");
});

test("a page that is left lets go of the tables, and goes on once the user is back", async () => {
  answersAfter = [10];
  isHeld = true;
  expect(await start(100)).toBe("waits");
  isHeld = false;
  window.dispatchEvent(new Event("pagehide"));
  await jest.advanceTimersByTimeAsync(10);
  expect(state).toBe("waits");
  window.dispatchEvent(new Event("pageshow"));
  await jest.advanceTimersByTimeAsync(10);
  expect(state).toBe("open");
});
