import { CANCELLED, RestV2 } from "@/api";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { onCreditRequestUrl, STATUS_CODE } from "./onCreditRequestUrl";

const BANK = "https://bank/form";
const request = jest.spyOn(RestV2, "request");
const onLinking = jest.spyOn(Deeplink, "onLinking");

beforeEach(() => {
  jest.useFakeTimers();
  request.mockReset().mockResolvedValue({ link: BANK });
  onLinking.mockReset().mockResolvedValue(undefined);
  jest.spyOn(Analytics, "customEvent").mockImplementation();
});

const choice = { endpoint: "car", carUuid: "c", formId: 1, values: {}, typeWidget: "" } as const;

function start() {
  const store = makeTestStore();
  const ask = () => store.dispatch(onCreditRequestUrl(choice, getMethods()));
  return { store, ask };
}

test("the bank's page opens, or first the popup that explains it", async () => {
  const { store, ask } = start();
  expect(await ask()).toBe(STATUS_CODE.USER_GO_TO_NIVU);
  const sent = expect.objectContaining({ endpoint: 1, carUuid: "c", formId: 1 });
  expect(request.mock.calls).toEqual([["createClientCreditRequest", sent, expect.anything()]]);
  expect(onLinking.mock.calls.splice(0)).toEqual([[BANK]]);

  restoreSlices(store, { promo: { popupsV2: [{ alias: "hint" }] } });
  const onboardingLinks = { bank: { popupId: "hint", link: "bank/form", redirectLink: "https://v/popup" } };
  jest.replaceProperty(Config.config, "deeplink", { ...Config.config.deeplink, onboardingLinks });
  expect(await ask()).toBe(STATUS_CODE.USER_GO_TO_CREDIT_ONBOARDING);
  expect(onLinking.mock.calls).toEqual([["https://v/popup", { callback: expect.any(Function) }]]);
  const [, { callback } = {}] = onLinking.mock.calls[0];
  if (typeof callback === "function") callback();
  expect(onLinking).toHaveBeenLastCalledWith(BANK);
});

test("the page of a bank that answers late opens only where it was asked for", async () => {
  const { store, ask } = start();
  const open = () => store.dispatch({ type: "Listcar/LISTCAR_OPEN_CAR", payload: { idCar: "b" } });
  request.mockImplementation(async () => open() && { link: BANK });
  await expect(ask()).rejects.toEqual(CANCELLED);
  expect(onLinking).not.toHaveBeenCalled();
});

test("where a login is asked for, one request follows it, however often the user has pressed", async () => {
  const { boolean } = Config.config;
  jest.replaceProperty(Config.config, "boolean", { ...boolean, isCreditRequestNotRequireAuth: false });
  const { store, ask } = start();
  for (let press = 0; press < 3; press += 1) expect(await ask()).toBe(STATUS_CODE.USER_GO_TO_LOGIN);
  await jest.advanceTimersByTimeAsync(500);
  expect(onLinking.mock.calls.splice(0)).toEqual([
    [expect.stringContaining("/startAuth?mod=credit"), expect.anything()],
  ]);
  expect(request).not.toHaveBeenCalled();

  restoreSlices(store, { options: { isAuth: true }, user: { kavo_id_hash: "h" } });
  const func = getMethods();
  await store.dispatch(func.kavoid.runActionForSuccessAuth({}, func));
  await jest.advanceTimersByTimeAsync(0);
  expect(request).toHaveBeenCalledTimes(1);
  expect(onLinking.mock.calls).toEqual([[BANK]]);
});
