import { RestV2 } from "@/api";
import { sleep } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { leadFlowActions } from "./actions";

const URL = "https://velora.example/nivuLead";
const func = getMethods();

beforeEach(() => {
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  jest.spyOn(clickstreamEvents, "onSendLead").mockResolvedValue();
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ["a user with a name", true, "Анна", ["late"], /\/chat\?context_id=credit$/],
  ["a user without one", true, undefined, [], /\/chat\?context_id=credit$/],
  ["a guest", false, undefined, [], /\/startAuth\?from=from_nivu_late&nameRequired=false$/],
])("%s is led to the chat about loans, and his lead is tagged once he has a name", async (...row) => {
  const [, isAuth, given_name, tags, page] = row;
  const request = jest.spyOn(RestV2, "request").mockResolvedValue({});
  const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const store = makeTestStore();
  restoreSlices(store, { options: { isAuth }, user: { id: 1, given_name } });
  const tagged = () =>
    request.mock.calls.flatMap(([name, params]) => (name === "tagCreditLead" ? [{ ...params }] : []));

  for (const scenario of ["early", "late"]) {
    request.mockClear();
    const infoUrl = { url: URL, ending: "", parameters: { scenario }, isInApp: true };
    await store.dispatch(leadFlowActions.onInitNivuLeadDeeplink({ infoUrl }, func));
    await sleep(0);
  }
  expect(tagged()).toEqual(tags.map((tag) => ({ tag, tokens: ["tokenKavo"] })));
  expect(onLinking.mock.lastCall?.[0]).toMatch(page);
  if (given_name) return;

  await store.dispatch(func.entername.onSetUserInfo({ user: { id: 1, given_name: "Анна" } }, func));
  expect(tagged()).toEqual([{ tag: "late", tokens: ["tokenKavo"] }]);
});

test("a link without a scenario says so", async () => {
  const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const infoUrl = { url: URL, ending: "", parameters: {}, isInApp: true };
  await makeTestStore().dispatch(leadFlowActions.onInitNivuLeadDeeplink({ infoUrl }, func));
  await sleep(0);
  expect(Analytics.customEvent).toHaveBeenCalledWith("external_link_lead", { type: "nivu_undefined" });
  expect(onLinking.mock.lastCall?.[0]).toContain("from_nivu_empty");
});
