import { RestV2 } from "@/api";
import type { Link } from "@/feature";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import { slFinaraCreditRequestStatus, slPosCreditRequestStatus } from "@/store/selectors/creditStatus";
import type { Action, AppStore, PlainAction } from "@/store/types";
import { offersActions } from "./actions";
import { OFFERS_CLOSE, OFFERS_GET_CREDIT_STATUSES, OFFERS_SHOW } from "./types";

const HOST = "https://velora.example";
const CHAT = `${HOST}/app/chat/credit`;
const CITY = { city_id: [5], geo_distance: { value: 200, unit: "km" } };
const func = getMethods();
const request = jest.spyOn(RestV2, "request");
const onLinking = jest.spyOn(Deeplink, "onLinking");
const sendLead = jest.spyOn(clickstreamEvents, "onSendLead");
const customEvent = jest.spyOn(Analytics, "customEvent");
registerGroupMethods("chat", { onClose: () => async () => undefined });

let store: AppStore;
let passed: PlainAction[];
/** The answer to each request; one that is missing fails. */
let answers: Record<string, unknown>;

beforeEach(() => {
  passed = [];
  store = makeTestStore({ nav: (action) => passed.push(action) });
  restoreSlices(store, { options: { isAuth: true } });
  answers = {};
  request.mockReset().mockImplementation(async (name) => {
    if (name in answers) return answers[name];
    throw new Error(name);
  });
  onLinking.mockReset().mockResolvedValue();
  sendLead.mockReset().mockResolvedValue();
  customEvent.mockReset();
});

const load = (isFon?: boolean) => store.dispatch(offersActions.onGetCreditInfo({ isFon }, func));
const isLoading = () => store.getState().loaded[OFFERS_GET_CREDIT_STATUSES];
const shown = (type: string) => passed.filter((action) => action.type === type);

test("what the banks have decided replaces what was known, and a failure leaves it", async () => {
  const setUserProperties = jest.spyOn(Analytics, "setUserProperties").mockImplementation();
  const pos = { status: "approved", amount: 1 };
  answers.getCreditRequestStatus = {
    creditRequests: { pos },
    rating: { financialStatus: "high", expiredDate: "2099-01-01" },
    potential: { consumerLoan: { decision: "yes", amount: 7 }, creditMax: 9, level: "A", loanRate: 3 },
  };
  const loading = load();
  expect(isLoading()).toBe(true);
  expect(await loading).toBe(true);
  const known = {
    creditStatuses: { pos },
    creditPotential: { status: "high", expiredDate: "2099-01-01" },
    creditLimitPotential: { decision: "yes", amount: 7, creditMax: 9, level: "A", loanRate: 3 },
  };
  expect(store.getState().user).toMatchObject(known);
  expect(setUserProperties.mock.calls).toEqual([[{ credit_potential: "7" }]]);

  answers = {};
  expect([await load(), isLoading()]).toEqual([false, false]);
  expect(store.getState().user).toMatchObject(known);

  answers.getCreditRequestStatus = {};
  await load(true);
  expect(store.getState().user).toMatchObject({ creditStatuses: {}, creditPotential: { status: "undefined" } });
  expect(setUserProperties).toHaveBeenCalledTimes(1);
});

test("an answer that a newer one has overtaken is dropped; a guest asks for nothing", async () => {
  const waiting: ((status: string) => void)[] = [];
  request.mockImplementation(
    () => new Promise((resolve) => waiting.push((status) => resolve({ creditRequests: { pos: { status } } }))),
  );
  const loads = [load(), load(true)];
  waiting[1]("approved");
  await loads[1];
  waiting[0]("created");
  expect(await loads[0]).toBe(false);
  expect(store.getState().user.creditStatuses).toEqual({ pos: { status: "approved" } });

  store.dispatch({ type: PROFILE_LOGOUT });
  expect(await load()).toBeUndefined();
  expect(waiting).toHaveLength(2);
});

test("what the live channel tells while an answer is on its way isn't undone by it", async () => {
  const answer = (status: string) => ({ creditRequests: { pos: { status } }, rating: { financialStatus: status } });
  request.mockImplementationOnce(async () => {
    await store.dispatch(offersActions.onSetCreditRating({ creditRating: { status: "approved" } }, func));
    return answer("created");
  });
  answers.getCreditRequestStatus = answer("approved");
  expect(await load()).toBe(true);
  expect(store.getState().user).toMatchObject({
    creditStatuses: { pos: { status: "approved" } },
    creditPotential: { status: "approved" },
  });
});

const HOUR_MS = 3_600_000;
const daysAgo = (days: number) => new Date(Date.now() - days * 24 * HOUR_MS).toISOString();

test.each([
  [{ status: "approved", sumInsured: 5 }, ["approved", "Вам 1 000 ₽", "insured"]],
  [{ status: "approved", sumInsured: 0 }, ["approved", "Вам 1 000 ₽", "link"]],
  [{ status: "refused", sumInsured: 5 }, ["refused", "", "again"]],
  [{ status: "confirmed" }, ["confirmed", "", ""]],
  [{ status: "approved", updatedAt: daysAgo(31) }, ["none", "", ""]],
])("the page of the request %j", (request, page) => {
  const value = {
    approved: { title: `Вам \${creditStatus.pos.amount} ₽`, link: "link", linkInsured: "insured" },
    refused: { link: "again" },
  };
  const constant = { id: 1, alias: "a", value };
  restoreSlices(store, {
    dictionaries: { constantsSupport: { "creditRequest.pos": constant, "creditRequest.finara": constant } },
    user: { creditStatuses: { pos: { updatedAt: daysAgo(1), amount: 1000, ...request } } },
  });
  const { status, title, link } = slPosCreditRequestStatus(store.getState());
  expect([status, title.replaceAll("\u00a0", " "), link]).toEqual(page);
  expect(slFinaraCreditRequestStatus(store.getState()).status).toBe("none");
});

test("the button of the page tells of the partner bank's request first, and opens what there is", async () => {
  restoreSlices(store, { user: { creditStatuses: { finara: { status: "refused" }, pos: { status: "approved" } } } });
  await store.dispatch(offersActions.onOpenChat({ status: "approved", link: "" }, func));
  expect([customEvent.mock.calls, sendLead.mock.calls]).toEqual([
    [["pos_screen_btn_press", { status: "approved" }]],
    [],
  ]);
  await store.dispatch(offersActions.onOpenChat({ status: "approved", link: CHAT }, func));
  expect(sendLead.mock.calls).toEqual([[{ point: "show_pos_status", place: "from_credit", info: "refused" }]]);
  expect(onLinking.mock.calls).toEqual([[CHAT]]);
});

type LinkAction = Extract<keyof typeof offersActions, `onInitDeeplink${string}`>;

/** Opens a link as the parser of links hands it over. */
const follow = (name: LinkAction, parameters: Record<string, unknown> = {}, url = `${HOST}/offers`) => {
  const open: Action<Link, unknown> = offersActions[name];
  return store.dispatch(open({ infoUrl: { url, ending: "", parameters, isInApp: true } }, func));
};

const LANDING = `${HOST}/kredit-bez-pervogo-vznosa-velora?mod='credit'`;

test.each([
  ["who never applied sees how it goes", {}, {}, LANDING, true],
  ["an empty request is none", { pos: {} }, {}, LANDING, true],
  ["who has applied sees his request", { pos: { status: "created" } }, {}, LANDING, false],
  ["a link may leave the popup out", {}, { is_show_onboarding: false }, LANDING, false],
  ["other links have none", {}, {}, LANDING.replaceAll("'", ""), false],
])("%s", async (_, creditStatuses, parameters, url, isExplained) => {
  restoreSlices(store, { user: { creditStatuses }, promo: { popupsV2: [{ alias: "posСreditInfo" }] } });
  await follow("onInitDeeplink", { mod: "credit", ...parameters }, url);
  expect([onLinking.mock.calls.length, shown(OFFERS_SHOW).length]).toEqual(isExplained ? [1, 0] : [0, 1]);
});

test("closing the screen closes each of its openings", async () => {
  await store.dispatch(offersActions.onClose({}, func));
  passed = [];
  for (let time = 0; time < 2; time += 1) await store.dispatch(offersActions.onShow({}, func));
  await store.dispatch(offersActions.onClose({}, func));
  await store.dispatch(offersActions.onClose({}, func));
  expect(shown(OFFERS_CLOSE)).toHaveLength(4);
});

const car = { brand: "B", model: 3, credit_amount: 1_000_000, down_payment: "200000" };
const ids = { brandId: 1, modelId: 2 };
const amounts = { creditAmount: 1_000_000, downPayment: 200_000 };
const search = { catalog: [{ brand_id: 1, model_id: [2] }], price_to: 1_200_000, ...CITY };

test.each([
  ["onInitDeeplinkFinaraAwait", car, { ...ids, ...amounts, case: "creditawait" }, "/cars", search],
  [
    "onInitDeeplinkFinaraAwait",
    { brand: "NO_DATA" },
    { creditAmount: 0, downPayment: 0, case: "creditawait" },
    "/app/filter",
    CITY,
  ],
  [
    "onInitDeeplinkFinaraAwait",
    { brand: "NO_DATA", credit_amount: Number.POSITIVE_INFINITY, down_payment: -5 },
    { creditAmount: 0, downPayment: 0, case: "creditawait" },
    "/app/filter",
    CITY,
  ],
  ["onInitDeeplinkFinaraApprove", { model: 3 }, { ...ids, case: "creditapproved" }, "car_select_from_nivu", CHAT],
  [
    "onInitDeeplinkFinaraUnapprove",
    { creditAmount: 5 },
    { creditAmount: 5, case: "creditunapproved" },
    "car_buyback_from_nivu",
    `${HOST}/sell_car_velora_form`,
  ],
  ["onInitDeeplinkFinaraIssued", car, undefined, "car_buy_and_select_from_nivu", CHAT],
  ["onInitDeeplinkVeloraNewclient", car, { case: "newclient" }, undefined, undefined],
] as const)("%s with %j sends the lead %j and opens %s", async (name, parameters, lead, page, target) => {
  answers = {
    getCatalogByPartnerCar: { brands: { list: [{ id: 1 }] }, models: { list: [{ id: 2 }] } },
    getCurrentCity: { id: 5 },
  };
  expect(await follow(name, { ...parameters })).toBe(true);
  const leads = request.mock.calls.filter(([asked]) => asked === "addDataNivuLead").map(([, params]) => params);
  expect(leads).toEqual(lead ? [{ tokens: ["tokenKavo"], ...lead }] : []);
  const type = customEvent.mock.lastCall?.[1]?.type;
  expect(sendLead.mock.calls).toEqual([[{ point: "link", place: "from_partner", info: type }]]);
  if (lead) expect(type).toMatch(new RegExp(`^(finara|nivu)_${lead.case}$`));

  const [opened, options] = onLinking.mock.lastCall ?? [];
  if (!page) return expect(opened).toBeUndefined();
  const { pathname, searchParams } = new URL(String(opened));
  if (typeof target === "object") {
    expect(pathname).toBe(page);
    const query = [...searchParams].map(([key, value]) => [key, JSON.parse(value)]);
    expect(Object.fromEntries(query)).toEqual(target);
    return undefined;
  }
  expect([pathname, searchParams.get("id")]).toEqual(["/app/popup", page]);
  if (typeof options?.callback === "function") options.callback();
  return expect(onLinking).toHaveBeenLastCalledWith(target, expect.objectContaining({ is_show_onboarding: false }));
});

test("a bank's link that is switched off does nothing", async () => {
  const { boolean } = Config.config;
  const off = Object.fromEntries(Object.keys(boolean).map((flag) => [flag, !flag.startsWith("isFinaraLead")]));
  jest.replaceProperty(Config.config, "boolean", { ...boolean, ...off });
  const names = Object.keys(offersActions).filter((name): name is LinkAction => /^onInitDeeplink./.test(name));
  expect(await Promise.all(names.map((name) => follow(name, car)))).toEqual(names.map(() => false));
  for (const spy of [request, onLinking, sendLead, customEvent]) expect(spy).not.toHaveBeenCalled();
});
