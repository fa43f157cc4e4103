import { appState } from "@/platform/appState";
import { secure } from "@/platform/secure";
import { storage } from "@/platform/storage";
import { app } from "@/start/app";
import { APP_FIRST_RUN } from "@/store/app/types";
import { configureStore } from "@/store/configureStore";
import { getMethods } from "@/store/methods";
import { TOOLS_SAVE_DEVICE_INFO } from "../types";
import { onGetOldRootState } from "./onGetOldRootState";

const old = { options: { isAuth: true }, user: { id: 7 } };
const current = { app: {}, user: {}, options: { isAuth: false } };
let entries: Record<string, string>;
let writeRest: () => Promise<unknown>;

beforeEach(() => {
  jest.spyOn(appState, "share").mockImplementation((enter, leave) => {
    writeRest = leave;
    void enter();
  });
  jest.spyOn(storage, "all").mockImplementation(async () => ({ ...entries }));
  jest.spyOn(storage, "get").mockImplementation(async (key) => entries[key] ?? null);
  jest.spyOn(storage, "setMany").mockImplementation(async (changed) => void Object.assign(entries, changed));
  jest.spyOn(storage, "remove").mockImplementation(async (key) => void delete entries[key]);
  jest.spyOn(secure, "read").mockResolvedValue(JSON.stringify("key"));
});

/** The second start of an app, with these entries, that last ran in this version. */
async function start(stored: object, device_info: Record<string, unknown> = {}) {
  entries = Object.fromEntries(
    Object.entries({ ...stored, root: old }).map(([key, entry]) => [key, JSON.stringify(entry)]),
  );
  const store = await configureStore(app.parts);
  await new Promise((resolve) => setTimeout(resolve));
  const migrate = () => store.dispatch(onGetOldRootState({}, getMethods()));

  await migrate();
  expect("root" in entries).toBe(true);
  store.dispatch({ type: APP_FIRST_RUN });
  store.dispatch({ type: TOOLS_SAVE_DEVICE_INFO, payload: { device_info } });
  return { store, migrate };
}

test.each([
  ["a user of the old entry stays signed in", {}, current, true, false],
  ["also with the last version that had it", { version: "1.5.15-2" }, current, true, false],
  ["a later version has its own state", { version: "1.5.16" }, current, false, true],
  ["who is signed in now stays as he is", {}, { ...current, options: { isAuth: true } }, false, false],
  ["without a stored user there is nothing to add to", {}, { app: {}, options: {} }, false, false],
])("%s", async (_what, device_info, stored, isTaken, isKept) => {
  const { store, migrate } = await start(stored, device_info);
  await migrate();
  expect(store.getState().user.id).toBe(isTaken ? 7 : undefined);
  expect("root" in entries).toBe(isKept);
  void writeRest();
});

test("the old entry stays until the user has been written elsewhere", async () => {
  const { migrate } = await start(current);
  jest.mocked(storage.setMany).mockRejectedValueOnce(new Error("full"));
  await migrate();
  expect("root" in entries).toBe(true);

  jest.mocked(storage.remove).mockImplementation(async (key) => {
    expect(JSON.parse(entries.options)).toMatchObject({ isAuth: true });
    delete entries[key];
  });
  await migrate();
  expect("root" in entries).toBe(false);
  void writeRest();
});
