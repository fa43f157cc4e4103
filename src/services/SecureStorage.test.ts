import { LogFile, silenceLogWhen } from "@/library/log";
import { appState } from "@/platform/appState";
import { fileLog } from "@/platform/fileLog";
import { secure } from "@/platform/secure";
import { SecureStorageService } from "@/services/SecureStorage";

jest.mock("@/platform/secure", () => ({ secure: { read: jest.fn(), write: jest.fn(), remove: jest.fn() } }));
jest.mock("@/platform/fileLog", () => {
  const write = jest.fn();
  return { fileLog: () => ({ info: write, warn: write, error: write }) };
});

const read = jest.mocked(secure.read);
const write = jest.mocked(secure.write);
const remove = jest.mocked(secure.remove);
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
  remove.mockReset().mockImplementation(async (key) => void stored.delete(key));
});

test("tokens are read once from the device, also absent ones", async () => {
  stored.set("token", '"permanent"');
  for (const expected of ["permanent", "permanent"]) expect(await storage.getItem("token")).toBe(expected);
  for (const expected of ["", ""]) expect(await storage.getItem("clientId")).toBe(expected);
  expect(read).toHaveBeenCalledTimes(2);
});

test("a token that can't be stored counts at once and for this run; the next one finds none of an earlier user", async () => {
  await storage.setItem("token", "anna");
  write.mockRejectedValue(new Error("full"));
  const storing = storage.setItem("token", "boris");
  expect(await storage.getItem("token")).toBe("boris");
  await storing;
  expect(stored.size).toBe(0);

  remove.mockRejectedValue(new Error("broken"));
  await storage.setItem("token", "");
  expect(await storage.getItem("token")).toBe("");
});

test("of two changes the later one is stored, however long the first one takes", async () => {
  let finish: () => void = () => undefined;
  write.mockImplementationOnce(async (key, _user, secret) => {
    await new Promise<void>((resolve) => (finish = resolve));
    stored.set(key, secret);
  });
  const changes = [storage.setItem("token", "anna"), storage.setItem("token", "")];
  await new Promise(process.nextTick);
  finish();
  await Promise.all(changes);
  expect(stored.size).toBe(0);
});

test("what comes late to a window of the browser leaves the tokens of who has signed in in another one", async () => {
  const isInUse = jest.spyOn(appState, "isInUse");
  await storage.setItem("token", "anna");
  isInUse.mockReturnValue(false);
  await storage.setItem("tokenKavo", "of anna");
  expect(stored.get("tokenKavo")).toBe('"of anna"');

  const boris = [...stored].map(([key]) => [key, '"boris"'] as const);
  stored = new Map(boris);
  await storage.setItem("tokenKavo", "late");
  for (const key of ["token", "tokenKavo"]) await storage.setItem(key, "");
  expect([...stored]).toEqual(boris);
  isInUse.mockRestore();
});

test("a read that was under way during a logout doesn't bring the old token back", async () => {
  let answer: (secret: string) => void = () => undefined;
  read.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  const reading = storage.getItem("tokenKavo");
  const clearing = storage.setItem("tokenKavo", "");
  await new Promise(process.nextTick);
  answer('"old"');
  await clearing;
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
  write.mockRejectedValue(new Error("locked"));
  await storage.setItem("token", "second-value");

  stored.set("pushToken", "not json");
  expect(await storage.getItem("pushToken")).toBe("");
  read.mockRejectedValue(new Error("locked"));
  expect(await storage.getItem("clientId")).toBe("");
  await expect(storage.readItem("clientId")).rejects.toThrow("locked");

  const text = written.mock.calls.join();
  expect(text).toContain("DO NOT SAVED PRIVATE STORAGE token");
  expect(text).toContain("DO NOT GIVE DATA IN PRIVATE STORAGE clientId");
  expect(text).not.toMatch(/-value/);
});
