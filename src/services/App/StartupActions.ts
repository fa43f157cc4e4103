import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { tracking } from "@/platform/tracking";
import { Analytics } from "@/services/Analytics";
import { AppUpdater } from "@/services/AppUpdater";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Firebase } from "@/services/Firebase";
import { FirstScreen } from "@/services/FirstScreen";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { waitForAction } from "@/store/actions";
import { APP_FORCE_UPDATE, APP_SHOW_ONBOARDING, APP_START_TUTORIAL } from "@/store/app/types";
import { slAccess } from "@/store/selectors/user";
import type { Action, AppStore } from "@/store/types";
import { ActionsQueue } from "./ActionsQueue";
import { type AppConnections, runAside } from "./context";

/** What the app shows by itself after a start. */
export const StartupActions = new ActionsQueue();

const MAIN_SCREENS = ["search", "favorites", "profile", "listchat"];

/** The user came for something else: a link that leads somewhere. */
const isPlainStart = () => !Deeplink.isInitialDeeplinkHandlerExists();
/** Whether a new user is welcomed, before he sees anything else. */
export const isWelcomeDue = ({ getState }: AppStore): boolean =>
  !Platform.BuildType.isAutotest &&
  isPlainStart() &&
  getState().app.isShowOnboarding &&
  Config.config.boolean.isOnboarding;
/** Whatever else stands open, the user is busy with it. */
const isOnMainScreen = () => MAIN_SCREENS.includes(Navigation.getTargetScreen());

function makePermissionQueue(store: AppStore): ActionsQueue {
  const queue = new ActionsQueue();
  queue.registerAction({
    id: "requestPermissionTracking",
    checkAvailability: async () => Platform.PlatformType.isIos,
    async runAction() {
      try {
        if (!["authorized", "unavailable"].includes(await tracking.status())) await tracking.request();
      } catch {
        // Without an answer the app tracks nobody.
      }
    },
    runNextActionAfterComplete: true,
  });
  queue.registerAction({
    id: "requestPermissionPush",
    checkAvailability: async () => true,
    async runAction() {
      const { PERMISSION_PUSH_USER_FIRST_STATUS, PERMISSION_PUSH_USER_STATUS } = ANALYTICS_EVENT_TYPE;
      const { isFirstRun } = store.getState().app;
      const report = (type: "on" | "off") => () =>
        Analytics.customEvent(isFirstRun ? PERMISSION_PUSH_USER_FIRST_STATUS : PERMISSION_PUSH_USER_STATUS, { type });
      await Firebase.messaging.requestUserPermission(report("on"), report("off"));
    },
  });
  return queue;
}

interface Settings {
  store: AppStore;
  slStoryList?: AppConnections["slStoryList"];
}

/** Puts what the app may show after a start into its order. */
export const configureStartupActions: Action<Settings, void> =
  ({ store, slStoryList = () => [] }, func) =>
  () => {
    const permissions = makePermissionQueue(store);
    const showUpdate = async () => {
      store.dispatch({ type: APP_FORCE_UPDATE });
      FirstScreen.covered.reach();
    };
    const findNewStory = () =>
      slStoryList(store.getState()).find(({ viewed, appShowOnStartup }) => viewed === false && appShowOnStartup);

    StartupActions.registerAction({
      id: "requestPermissions",
      checkAvailability: async () => true,
      runAction: async () => runAside("permissions", permissions.runActions()),
      runNextActionAfterComplete: true,
    });
    StartupActions.registerAction({
      id: "appUpdateMandatory",
      checkAvailability: async () => isPlainStart() && !AppUpdater.isSoftUpdate() && AppUpdater.checkUpdate(),
      runAction: showUpdate,
    });
    StartupActions.registerAction({
      id: "onboarding",
      checkAvailability: async () => isWelcomeDue(store),
      runAction: async () => void store.dispatch({ type: APP_SHOW_ONBOARDING }),
      runNextActionAfterComplete: true,
      checkActionComplete(complete, abort) {
        waitForAction(store, { success: ["Onboarding/ONBOARDING_CLOSE"], checkActionHistory: true }).then(
          complete,
          abort,
        );
      },
    });
    StartupActions.registerAction({
      id: "appUpdateSoft",
      checkAvailability: async () =>
        isPlainStart() && AppUpdater.isSoftUpdate() && isOnMainScreen() && AppUpdater.checkUpdate(),
      runAction: showUpdate,
    });
    StartupActions.registerAction({
      id: "initialStory",
      async checkAvailability() {
        if (!isPlainStart()) return false;
        await waitForAction(store, {
          success: ["Story/STORY_LOAD_STORY_SUCCESS", "Story/STORY_LOAD_STORY_FAILED"],
          checkActionHistory: true,
        });
        return Boolean(findNewStory()) && Navigation.getTargetScreen() === "search" && slAccess(store.getState());
      },
      async runAction() {
        const story = findNewStory();
        if (story) await store.dispatch(func.search.onOpenStories({ storyId: story.id }, func));
      },
    });
    StartupActions.registerAction({
      id: "adTutorial",
      async checkAvailability() {
        const { isTutorial, isAd } = Config.config.boolean;
        return isTutorial && isPlainStart() && isOnMainScreen() && isAd && !store.getState().app.tutorials.ad;
      },
      runAction: async () => void store.dispatch({ type: APP_START_TUTORIAL, payload: { mod: "ad" } }),
    });
  };
