import { LogFile, log, silenceLogWhen } from "@/library/log";
import { fileLog } from "@/platform/fileLog";
import { files } from "@/platform/files";

jest.mock("@/platform/device", () => ({ device: { os: "android" } }));
jest.mock("@/platform/fileLog", () => {
  const logger = { info: jest.fn(), warn: jest.fn(), error: jest.fn() };
  return { fileLog: jest.fn(() => logger) };
});
jest.mock("@/platform/files", () => ({ files: { documentsDir: "/docs", list: jest.fn(), share: jest.fn() } }));

const written = jest.mocked(fileLog)("").info as jest.Mock;
const lastRecord = () => JSON.parse(written.mock.lastCall?.[0]);

beforeEach(() => {
  jest.clearAllMocks();
  silenceLogWhen(() => false);
  LogFile.setIsEnable(true);
});

test("writes only when switched on, and never in a production build", () => {
  LogFile.setIsEnable(false);
  log("@app");
  expect(written).not.toHaveBeenCalled();

  LogFile.setIsEnable(true);
  log("@app");
  expect(written).toHaveBeenCalledTimes(1);

  silenceLogWhen(() => true);
  log("@app");
  log.error("@app");
  expect(written).toHaveBeenCalledTimes(1);
});

test("a record goes four levels deep, without functions and secrets", () => {
  const deep = { a: { b: { c: { tooDeep: {}, number: 5 } } } };
  log("@rest", deep, [1, null], { run() {}, token: "s" });
  expect(lastRecord()).toEqual({
    0: "@rest",
    1: { a: { b: { c: { tooDeep: "[...MORE]", number: 5 } } } },
    2: { 0: 1, 1: {} },
    3: { token: "[hidden]" },
  });
});

test("errors, dates and collections are written with what they hold", () => {
  const error = Object.assign(new TypeError("no answer"), { code: 5 });
  log("@rest", error, { at: new Date(0), names: new Set(["a"]) });
  expect(lastRecord()).toMatchObject({
    1: { name: "TypeError", message: "no answer", stack: expect.stringContaining("log.test"), code: 5 },
    2: { at: "1970-01-01T00:00:00.000Z", names: { 0: "a" } },
  });
});

test("what can't be written down doesn't disturb the caller", () => {
  expect(() => log("@app", 5n)).not.toThrow();
});

test("the file is named by the start of the process, on the 12-hour clock", () => {
  jest.useFakeTimers({ now: new Date(2025, 2, 3, 14, 5, 9) });
  jest.isolateModules(() => {
    expect(require("@/library/log").LogFile.name).toBe("03_03_2025___02_05_09_log.txt");
  });
  jest.useRealTimers();
});

test("shares this run's file, or every text file with the newest name first", async () => {
  jest.mocked(files.list).mockResolvedValue([{ name: "a_log.txt" }, { name: "passport.txt" }, { name: "b_log.txt" }]);
  await LogFile.share("all");
  expect(files.share).toHaveBeenLastCalledWith({
    title: "Файлы с логами",
    urls: ["file:///docs/b_log.txt", "file:///docs/a_log.txt"],
  });
  await LogFile.share();
  expect(files.share).toHaveBeenLastCalledWith({
    title: LogFile.name,
    url: `file:///docs/${LogFile.name}`,
    type: "text/plain",
    filename: LogFile.name,
  });
  jest.mocked(files.list).mockRejectedValue(new Error("no access"));
  expect(await LogFile.getFilesList()).toEqual([]);
});
