import { dark, type Feature, type Link, notBuiltAction, notBuiltScreen, pop, push } from "@/feature";
import { PROFILE_OPEN_TOOLS } from "@/modules/profile/types";
import { onGetOldRootState } from "./actions/onGetOldRootState";
import { dev } from "./reducer";
import { TOOLS_CLOSE, TOOLS_SAVE } from "./types";

const actions = {
  onInit: notBuiltAction(),
  getInfoDevice: notBuiltAction(),
  onInitTimeRequests: notBuiltAction(),
  onSetInfo: notBuiltAction<{ fcmToken?: string; hmsToken?: string; tokenPerma?: string; tokenKavo?: string }>(),
  onGetOldRootState,
  initLocationsMock: notBuiltAction(),
  onInitDeeplink: notBuiltAction<Link>(),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    tools: typeof actions;
  }
}

/** The developers' own screen. */
export const tools = {
  actions: { tools: actions },
  screens: { tools: notBuiltScreen("tools", TOOLS_CLOSE) },
  slices: { dev },
  // The tokens are secrets of the key store.
  stored: { dev: { isForDevelopers: true, skip: ["fcmToken", "hmsToken", "tokenPerma", "tokenKavo"] } },
  busy: [TOOLS_SAVE],
  nav: {
    [PROFILE_OPEN_TOOLS]: push("tools", { stack: "profileStack", options: dark }),
    [TOOLS_CLOSE]: pop("tools"),
  },
} satisfies Feature;
