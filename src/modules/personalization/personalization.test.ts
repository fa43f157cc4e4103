import { RestV2 } from "@/api";
import { CREDIT_RATING_OPEN_LOADING_SCREEN } from "@/modules/creditRating/types";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { personalizationActions } from "./actions";
import { PERSONALIZATION_CLOSE_CREDIT_RATING, PERSONALIZATION_OPEN_CREDIT_RATING } from "./types";

const func = getMethods();
const { onInitDeeplink, openCreditRating, closeCreditRating } = personalizationActions;

test("a new client of the bank is reported, and is offered his rating where that is tried out", async () => {
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  const request = jest.spyOn(RestV2, "request").mockResolvedValue({});
  const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const types: string[] = [];
  const store = makeTestStore({ nav: ({ type }) => types.push(type) });
  const link = { infoUrl: { url: "https://velora.example/xUet/personal", ending: "", parameters: {}, isInApp: true } };
  // The code of the other features comes on the first call.
  await store.dispatch(func.offers.onInitDeeplinkVeloraNewclient(link, func));
  request.mockClear();

  await store.dispatch(onInitDeeplink(link, func));
  expect(types.splice(0)).toEqual([]);
  const { ABTesting } = Config.config;
  jest.replaceProperty(Config.config, "ABTesting", { ...ABTesting, isShowOnboardingCreditRating: true });
  await store.dispatch(onInitDeeplink(link, func));
  expect(types.splice(0)).toEqual([PERSONALIZATION_OPEN_CREDIT_RATING]);
  expect(request.mock.calls.filter(([name]) => name === "addDataNivuLead")).toHaveLength(2);

  // Only who wants his rating gets it after the login.
  const signIn = () => store.dispatch(func.kavoid.runActionForSuccessAuth({}, func));
  await store.dispatch(closeCreditRating({}, func));
  await signIn();
  expect(types.splice(0)).toEqual([PERSONALIZATION_CLOSE_CREDIT_RATING]);
  await store.dispatch(openCreditRating({}, func));
  expect(onLinking).toHaveBeenCalledWith(expect.stringContaining("/startAuth"), { mod: "credit_rating" });
  await signIn();
  expect(types).toEqual([PERSONALIZATION_CLOSE_CREDIT_RATING, CREDIT_RATING_OPEN_LOADING_SCREEN]);
});
