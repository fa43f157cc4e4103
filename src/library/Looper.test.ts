jest.mock("@/library/log", () => ({ log: { error: jest.fn() } }));

let Looper: typeof import("./Looper").Looper;
let start: number;
let runs: [string, number][];

const note = (name: string) => () => {
  runs.push([name, (Date.now() - start) / 1000]);
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.isolateModules(() => {
    ({ Looper } = require("./Looper"));
  });
  // The ticker runs from its first use on; the runs are counted from there.
  Looper.stop("none");
  start = Date.now();
  runs = [];
});
afterEach(() => jest.useRealTimers());

test("runs at once and then every interval and a half seconds, until it is stopped or replaced", () => {
  Looper.start("a", note("a"));
  jest.advanceTimersByTime(3500);
  Looper.start("a", note("b"), 0);
  jest.advanceTimersByTime(1000);
  Looper.stop("a");
  jest.advanceTimersByTime(5000);
  expect(runs).toEqual([
    ["a", 0],
    ["a", 1.5],
    ["a", 3],
    ["b", 3.5],
    ["b", 4],
    ["b", 4.5],
  ]);
});

test("an amount limits the runs, to two at the least; a failing job doesn't disturb the others", () => {
  let isFirst = true;
  Looper.start("bad", () => {
    if (!isFirst) throw new Error("broken");
    isFirst = false;
  });
  Looper.start("three", note("three"), 1, 3);
  Looper.start("one", note("one"), 1, 1);
  jest.advanceTimersByTime(10_000);
  expect(runs).toEqual([
    ["three", 0],
    ["one", 0],
    ["three", 1.5],
    ["one", 1.5],
    ["three", 3],
  ]);
});
