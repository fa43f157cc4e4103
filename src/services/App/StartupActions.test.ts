import { ONBOARDING_CLOSE } from "@/modules/onboarding/types";
import { SEARCH_OPEN_STORY } from "@/modules/search/types";
import { STORY_LOAD_STORY_FAILED } from "@/modules/story/types";
import { AppUpdater } from "@/services/AppUpdater";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { makeTestStore } from "@/start/testStore";
import { APP_FORCE_UPDATE, APP_SHOW_ONBOARDING, APP_START_TUTORIAL } from "@/store/app/types";
import { getMethods, registerGroupMethods } from "@/store/methods";
import { ActionsQueue } from "./ActionsQueue";
import { configureStartupActions, StartupActions } from "./StartupActions";

const given = {
  isLinkRouted: false,
  update: "none" as "none" | "soft" | "mandatory",
  screen: "search",
  isKnownUser: false,
  hasNewStory: false,
};
const SHOWN = [APP_FORCE_UPDATE, APP_SHOW_ONBOARDING, APP_START_TUTORIAL, SEARCH_OPEN_STORY];

/** Runs the queue after a start on which the stories can't be loaded anew, and closes the onboarding when it comes. */
async function show(condition: Partial<typeof given>): Promise<string[]> {
  const { isLinkRouted, update, screen, isKnownUser, hasNewStory } = { ...given, ...condition };
  jest.spyOn(Deeplink, "isInitialDeeplinkHandlerExists").mockReturnValue(isLinkRouted);
  jest.spyOn(AppUpdater, "checkUpdate").mockResolvedValue(update !== "none");
  jest.spyOn(AppUpdater, "isSoftUpdate").mockReturnValue(update !== "mandatory");
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue(screen);

  const shown: string[] = [];
  const store = makeTestStore({ analytics: ({ type }) => SHOWN.includes(type) && shown.push(type) });
  const stories = [{ id: 1 }, { id: 2, viewed: false, appShowOnStartup: true }];
  registerGroupMethods("search", {
    onOpenStories: (params) => async (dispatch) => {
      expect(params).toEqual({ storyId: 2 });
      dispatch({ type: SEARCH_OPEN_STORY, payload: params });
    },
  });
  StartupActions.actions.length = 0;
  store.dispatch(configureStartupActions({ store, slStoryList: () => (hasNewStory ? stories : []) }, getMethods()));
  if (isKnownUser) store.dispatch({ type: ONBOARDING_CLOSE });
  const run = StartupActions.runActions();
  await jest.advanceTimersByTimeAsync(0);
  if (shown.includes(APP_SHOW_ONBOARDING)) {
    expect(shown).toEqual([APP_SHOW_ONBOARDING]);
    store.dispatch({ type: ONBOARDING_CLOSE });
  }
  await jest.advanceTimersByTimeAsync(0);
  store.dispatch({ type: STORY_LOAD_STORY_FAILED });
  await run;
  return shown;
}

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(Config.config.boolean, { isOnboarding: true, isTutorial: true, isAd: true });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each<[string, Partial<typeof given>, string[]]>([
  ["a new user", {}, [APP_SHOW_ONBOARDING, APP_START_TUTORIAL]],
  ["a new user and a story", { hasNewStory: true }, [APP_SHOW_ONBOARDING, SEARCH_OPEN_STORY]],
  ["a new user and an update", { update: "soft", hasNewStory: true }, [APP_SHOW_ONBOARDING, APP_FORCE_UPDATE]],
  ["an update that can't wait", { update: "mandatory" }, [APP_FORCE_UPDATE]],
  ["a known user", { isKnownUser: true }, [APP_START_TUTORIAL]],
  ["a known user on a screen of his own", { isKnownUser: true, update: "soft", screen: "chat", hasNewStory: true }, []],
  ["a user who came for something else", { isLinkRouted: true, update: "mandatory", hasNewStory: true }, []],
])("%s", async (_who, condition, shown) => {
  expect(await show(condition)).toEqual(shown);
});

test("a queue goes on behind an action only when asked to, and not behind one that was abandoned", async () => {
  const queue = new ActionsQueue();
  const ran: string[] = [];
  const register = (id: string, more: Partial<Parameters<typeof queue.registerAction>[0]>) =>
    queue.registerAction({
      id,
      checkAvailability: async () => true,
      runAction: async () => void ran.push(id),
      ...more,
    });
  register("impossible", { checkAvailability: async () => false });
  register("first", { runNextActionAfterComplete: true });
  register("abandoned", { runNextActionAfterComplete: true, checkActionComplete: (_complete, abort) => abort("gone") });
  register("never", {});
  await queue.runActions();
  expect(ran).toEqual(["first", "abandoned"]);
});
