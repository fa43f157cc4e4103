import { LogFile, silenceLogWhen } from "@/library/log";
import { fileLog } from "@/platform/fileLog";
import { secure } from "@/platform/secure";
import { SecureStorageService } from "@/services/SecureStorage";

jest.mock("@/platform/secure", () => ({ secure: { read: jest.fn(), write: jest.fn() } }));
jest.mock("@/platform/fileLog", () => {
  const write = jest.fn();
  return { fileLog: () => ({ info: write, warn: write, error: write }) };
});

const read = jest.mocked(secure.read);
const write = jest.mocked(secure.write);
const written = jest.mocked(fileLog("").info);
let stored: Map<string, string>;
let storage: SecureStorageService;

beforeEach(() => {
  stored = new Map();
  storage = new SecureStorageService();
  read.mockReset().mockImplementation(async (key) => stored.get(key) ?? null);
  write.mockReset().mockImplementation(async (key, _user, secret) => {
    stored.set(key, secret);
  });
});

test("tokens are read once from the device, cleared and absent ones every time", async () => {
  stored.set("token", '"permanent"');
  expect([await storage.getItem("token"), await storage.getItem("token")]).toEqual(["permanent", "permanent"]);
  expect(read).toHaveBeenCalledTimes(1);

  await storage.setItem("token", "");
  expect([await storage.getItem("token"), await storage.getItem("token")]).toEqual(["", ""]);
  expect(await storage.getItem("clientId")).toBe("");
  expect(read).toHaveBeenCalledTimes(4);
});

test("a read that was under way during a logout doesn't bring the old token back", async () => {
  let answer: (secret: string) => void = () => undefined;
  read.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  const reading = storage.getItem("tokenKavo");
  await storage.setItem("tokenKavo", "");
  answer('"old"');
  expect(await reading).toBe("");
  expect(await storage.getItem("tokenKavo")).toBe("");
});

test("a change of a token reaches its subscribers until they leave; other keys tell nobody", async () => {
  const seen: unknown[] = [];
  const leave = storage.subscribeToStorage({ storageKey: "tokenKavo", callback: (all) => seen.push(all.tokenKavo) });
  storage.subscribeToStorage({ storageKey: "fcmToken", callback: () => seen.push("fcmToken") });
  await storage.setItem("tokenKavo", "new");
  await storage.setItem("token", "other");
  await storage.setItem("fcmToken", "");
  leave();
  await storage.setItem("tokenKavo", "newer");
  expect(seen).toEqual(["new"]);
});

test("what fails is told to the log only, without the value", async () => {
  silenceLogWhen(() => false);
  LogFile.setIsEnable(true);
  const changed = jest.fn();
  storage.subscribeToStorage({ storageKey: "token", callback: changed });
  await storage.setItem("token", "first-value");
  write.mockRejectedValue(new Error("locked"));
  await storage.setItem("token", "second-value");
  expect(await storage.getItem("token")).toBe("first-value");
  expect(changed).toHaveBeenCalledTimes(1);

  stored.set("pushToken", "not json");
  expect(await storage.getItem("pushToken")).toBe("");
  read.mockRejectedValue(new Error("locked"));
  expect(await storage.getItem("clientId")).toBe("");

  const text = written.mock.calls.join();
  expect(text).toContain("DO NOT SAVED PRIVATE STORAGE token");
  expect(text).toContain("DO NOT GIVE DATA IN PRIVATE STORAGE clientId");
  expect(text).not.toMatch(/-value/);
});
