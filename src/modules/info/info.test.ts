import { RestV2 } from "@/api";
import { Analytics } from "@/services/Analytics";
import { followRequests } from "@/services/App/requestEvents";
import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { infoActions } from "./actions";
import { createQuestions } from "./questions";
import { supportMail } from "./supportMail";
import { INFO_CLOSE_AD_COMPLETE, INFO_OPEN, INFO_OPEN_ADD_DOC } from "./types";

const func = getMethods();

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("refused requests open the notice of a block once in ten seconds, with what support has to know", async () => {
  const opened: unknown[] = [];
  const store = makeTestStore({ nav: ({ type, payload }) => void (type === INFO_OPEN && opened.push(payload)) });
  const subscribe = jest.spyOn(RestV2, "subscribe").mockReturnValue();
  followRequests({ store, func, connections: {}, isAppBackground: false, isRunListenerChangeStateApp: false });
  const refuse = subscribe.mock.calls.find(([event]) => event === "blockSecurity")?.[1] as (info: object) => void;

  refuse({ infoInfo: { error: { name: "BlockSecurity", requestId: "r1", clientIp: "10.0.0.1" } } });
  for (const pause of [3000, 6000]) {
    await jest.advanceTimersByTimeAsync(pause);
    refuse({});
  }
  expect(opened).toEqual([
    { mod: "blockSecurity", option: undefined, params: { requestId: "r1", clientIp: "10.0.0.1" } },
  ]);
  await jest.advanceTimersByTimeAsync(1000);
  refuse({});
  expect(opened).toHaveLength(2);
});

test.each([
  [{ requestId: "r1", clientIp: "10.0.0.1" }, "Не грузит\n\nID запрос:r1\nIP:10.0.0.1"],
  [{ requestId: "", clientIp: "10.0.0.1" }, "Не грузит\n\n\nIP:10.0.0.1"],
  [{ requestId: "r1" }, "Не грузит\n\nID запрос:r1"],
  [{}, "Не грузит\n\n"],
])("the mail to support holds what is known of %j", (request, body) => {
  const link = new URL(supportMail("Не грузит", request));
  expect(link.pathname).toBe(Config.config.constants.supportEmail);
  expect(Object.fromEntries(link.searchParams)).toEqual({ subject: "Обращение (Блокировка безопасности)", body });
});

test.each([
  ["a new ad without documents", { targetInfoAd: { data: {} } }, [INFO_CLOSE_AD_COMPLETE, INFO_OPEN_ADD_DOC], 0],
  ["a new ad with some", { targetInfoAd: { data: { documents: { sts: {} } } } }, [INFO_CLOSE_AD_COMPLETE], 1],
  [
    "an ad that was changed",
    { isEdit: true, targetEditAd: {}, targetInfoAd: { data: { documents: { sts: {} } } } },
    [INFO_CLOSE_AD_COMPLETE, INFO_OPEN_ADD_DOC],
    0,
  ],
])("%s: its documents are asked for unless it has some", async (_what, ad, steps, finished) => {
  const taken: string[] = [];
  const store = makeTestStore({ nav: ({ type }) => void (type.startsWith("Info/") && taken.push(type)) });
  restoreSlices(store, { ad });
  const finish = jest.fn(() => async () => undefined);
  const wizard = { ...func, adsubmission: { ...func.adsubmission, finish } };
  void store.dispatch(infoActions.onCloseAdComplete({}, wizard));
  await jest.advanceTimersByTimeAsync(499);
  expect(taken).toEqual([INFO_CLOSE_AD_COMPLETE]);
  await jest.advanceTimersByTimeAsync(1);
  expect(taken).toEqual(steps);
  expect(finish).toHaveBeenCalledTimes(finished);
});

test("of several quick answers the last one counts, and the seller is led on once", () => {
  const report = jest.spyOn(Analytics, "customEvent").mockReturnValue();
  const ways = { onCloseAdComplete: jest.fn(), onOpenSearchAuto: jest.fn() };
  const [yes, no] = createQuestions(ways).options;
  no?.onSelect?.();
  yes?.onSelect?.();
  jest.runAllTimers();
  expect(ways.onCloseAdComplete).not.toHaveBeenCalled();
  for (const option of yes?.nextStep?.options ?? []) option.onSelect?.();
  jest.advanceTimersByTime(300);
  expect([ways.onCloseAdComplete.mock.calls.length, ways.onOpenSearchAuto.mock.calls.length]).toEqual([0, 1]);
  expect(report.mock.calls).toEqual([
    ...["no", "yes"].map((type) => ["survey_buy_after_sell_start", { type }]),
    ...["month", "halfyear", "never"].map((type) => ["survey_buy_after_sell_when", { type }]),
  ]);
});
