import { Buffer } from "./lists";
import { functionFast, functionLast, safeCall, tryToFill } from "./timing";

let start: number;
let runs: [string, number][];
let key = 0;

beforeEach(() => {
  jest.useFakeTimers();
  start = Date.now();
  runs = [];
  key += 1;
});
afterEach(() => jest.useRealTimers());

const note = (name: string) => () => {
  runs.push([name, Date.now() - start]);
};
const until = (ms: number) => jest.advanceTimersByTimeAsync(start + ms - Date.now());

test.each<[string, { leading?: boolean } | undefined, number, number[], [string, number][]]>([
  ["a burst runs its last call", undefined, 1000, [0, 300, 600], [["600", 1600]]],
  ["a lone leading call runs once", { leading: true }, 1500, [0], [["0", 0]]],
  [
    "a leading burst runs its first and last call",
    { leading: true },
    1500,
    [0, 500, 3000],
    [
      ["0", 0],
      ["500", 2000],
      ["3000", 3000],
    ],
  ],
])("functionLast: %s", async (_what, options, ms, calls, expected) => {
  for (const time of calls) {
    await until(time);
    functionLast(`last${key}`, note(String(time)), ms, options);
  }
  await until(10_000);
  expect(runs).toEqual(expected);
});

test("functionLast: a job that waits again under its own key can still be replaced", async () => {
  const again = `again${key}`;
  functionLast(again, () => functionLast(again, note("old"), 1000), 1000);
  await until(1500);
  functionLast(again, note("new"), 1000);
  await until(10_000);
  expect(runs).toEqual([["new", 2500]]);
});

test("functionFast holds its key for the longer of the job and the hold time, and drops calls meanwhile", async () => {
  const job = (ms: number) => () => new Promise((resolve) => setTimeout(resolve, ms));
  functionFast(`short${key}`, job(500), 2000).then(note("short"));
  functionFast(`long${key}`, job(1000), 300).then(note("long"));
  await until(100);
  await functionFast(`short${key}`, note("dropped"), 2000);
  await until(1050);
  functionFast(`long${key}`, note("long again"), 300);
  await until(2100);
  functionFast(`short${key}`, note("short again"), 2000);
  expect(runs).toEqual([
    ["long", 1000],
    ["long again", 1050],
    ["short", 2000],
    ["short again", 2100],
  ]);
});

test("functionFast: a failed job reaches the caller and frees its key", async () => {
  await expect(functionFast(`fail${key}`, () => Promise.reject(new Error("no")), 500)).rejects.toThrow("no");
  functionFast(`fail${key}`, note("next"), 500);
  expect(runs).toEqual([["next", 0]]);
});

test("safeCall needs a pause longer than its window since the previous call, run or dropped", async () => {
  for (const time of [0, 1000, 2000, 3600, 5100]) {
    await until(time);
    safeCall(`safe${key}`, note("tap"));
  }
  expect(runs).toEqual([
    ["tap", 0],
    ["tap", 3600],
  ]);
});

test("tryToFill waits longer after each failure in a row, and anew as at first once it has worked", async () => {
  let isMissing = true;
  let failures = 2;
  const load = async () => {
    note("load")();
    failures -= 1;
    if (failures > 0) fill();
    else isMissing = false;
  };
  const fill = () => tryToFill(`fill${key}`, () => isMissing, load);
  fill();
  await until(60_000);
  isMissing = true;
  fill();
  await until(120_000);
  expect(runs).toEqual([
    ["load", 5000],
    ["load", 15_000],
    ["load", 65_000],
  ]);
});

test("Buffer drops its oldest items above its length and hands out copies", () => {
  const fill = (buffer: Buffer<string>) => {
    for (const item of ["a", "b", "c"]) buffer.add(item);
    buffer.items.pop();
    return buffer.items;
  };
  expect(fill(new Buffer({ length: 2 }))).toEqual(["b", "c"]);
  expect(fill(new Buffer())).toEqual(["a", "b", "c"]);
  expect(fill(new Buffer({ length: 0 }))).toEqual(["a", "b", "c"]);
});
