import { RestV2 } from "@/api";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Platform } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import { APP_UPDATE_NET_CONNECTED } from "@/store/app/types";
import { getMethods, registerGroupMethods } from "@/store/methods";
import { infoActions } from "./actions";
import { slErrorScreen } from "./selectors";
import { type FailedCall, INFO_CLOSE_OVERLAY, INFO_OPEN_ERROR } from "./types";

const func = getMethods();
const refused = { isShowErrorApp: true, request: "loadHistory", response: { code: 500 } };

let called: string[];
const note = (name: string) => (params: object) => async () => void called.push(`${name} ${JSON.stringify(params)}`);
const breaks = () => async () => {
  throw new Error("again");
};

/** A store, what its notices do, and what the feedback hook gets. */
function begin() {
  called = [];
  const shown: string[] = [];
  const store = makeTestStore({ nav: ({ type }) => void shown.push(type) });
  const request = jest.spyOn(RestV2, "request").mockResolvedValue({});
  jest.spyOn(Analytics, "customEvent").mockReturnValue();
  registerGroupMethods("garage", {
    wash: note("wash"),
    wax: note("wax"),
    breaks,
    failsAtOnce: () => (dispatch) =>
      dispatch(infoActions.onOpenError({ nameAction: "garage.wax", error: refused }, func)),
  });
  const fail = (call: Omit<FailedCall, "error">, error: unknown = refused) =>
    store.dispatch(infoActions.onOpenError({ ...call, error }, func));
  const choose = (choice: "onRepeat" | "onUpdate" | "onCloseError") => store.dispatch(infoActions[choice]({}, func));
  return {
    store,
    fail,
    choose,
    takeShown: () => shown.splice(0).filter((type) => type.startsWith("Info/")),
    reports: () => request.mock.calls.map(([name, params]) => [name, params]),
  };
}

afterEach(() => jest.restoreAllMocks());

test("one notice stands for all that failed: another try repeats each call and sends one report", async () => {
  const { fail, choose, takeShown, reports } = begin();
  const callback = () => undefined;
  await fail({ nameAction: "garage.breaks" });
  await fail({ nameAction: "garage.wash", options: { seq: 5, token: "s3cret" } });
  await fail({ nameAction: "garage.wax", options: { callback }, infoF: { callback: true, channel: "c7" } });
  await fail({ nameAction: "garage.sell.now" });
  expect(new Set(takeShown())).toEqual(new Set([INFO_OPEN_ERROR]));

  await choose("onRepeat");
  expect(called).toEqual(['wash {"seq":5,"token":"s3cret"}', "wax {}"]);
  expect(takeShown()).toEqual([INFO_CLOSE_OVERLAY]);
  const entry = (name: string, param?: object) => ({ name, ...(param && { param }), error: refused });
  expect(reports()).toEqual([
    [
      "feedback",
      {
        type: "error",
        environment: "stage",
        rating: 0,
        device_info: {
          user_id: null,
          timeRequests: { infoRest: {}, infoSocket: {} },
          mapErrorRequests: [
            entry("garage.breaks"),
            entry("garage.wash", { seq: 5, token: "[hidden]" }),
            entry("garage.wax", { callback: true, channel: "c7" }),
            entry("garage.sell.now"),
          ],
          selectBtn: "Refresh",
          isNetConnected: true,
          isConnectSocket: false,
        },
      },
    ],
  ]);
});

test("a call that fails again at once brings the next notice, with nothing else in it", async () => {
  const { fail, choose, takeShown } = begin();
  await fail({ nameAction: "garage.failsAtOnce" });
  await choose("onRepeat");
  expect(takeShown()).toEqual([INFO_OPEN_ERROR, INFO_CLOSE_OVERLAY, INFO_OPEN_ERROR]);
  await choose("onRepeat");
  expect(called).toEqual(["wax {}"]);
});

test("nothing is told or remembered of failures without a network, and of those that nobody needs to see", async () => {
  const { store, fail, choose, takeShown, reports } = begin();
  await fail({ nameAction: "garage.wash" }, { ...refused, isShowErrorApp: false });
  await fail({ nameAction: "garage.wash" }, null);
  store.dispatch({ type: APP_UPDATE_NET_CONNECTED, payload: { status: false } });
  await fail({ nameAction: "garage.wash" });
  expect(takeShown()).toEqual([]);
  await choose("onCloseError");
  expect(reports()).toMatchObject([["feedback", { device_info: { mapErrorRequests: [], selectBtn: "Ignore" } }]]);
});

test("whoever wants the new version gets to the store, also when the report can't be sent", async () => {
  const { fail, choose, takeShown, reports } = begin();
  const openStore = jest.spyOn(Deeplink, "onOpenStoreApp").mockReturnValue();
  await fail({ nameAction: "garage.wash" });
  jest.mocked(RestV2.request).mockRejectedValue(new Error("no server"));
  await choose("onUpdate");
  expect(reports()).toMatchObject([["feedback", { device_info: { selectBtn: "Update" } }]]);
  expect(takeShown()).toEqual([INFO_OPEN_ERROR, INFO_CLOSE_OVERLAY]);
  expect([called, openStore.mock.calls.length]).toEqual([[], 1]);
});

test.each([
  ["", false],
  [Platform.viewVersion, false],
  [`${Platform.viewVersion}.0`, true],
])("with %j in the store an update is offered in place of another try: %s", (versionAppStore, isUpdate) => {
  jest.replaceProperty(Config.config.constants, "versionAppStore", versionAppStore);
  expect(slErrorScreen(makeTestStore().getState())).toMatchObject({ isUpdate });
});
