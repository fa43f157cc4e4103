import { UserCity } from "@/api/records";
import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { list, record, text } from "@/library/Utils/shapes";
import { PROFILE_OPEN_TOOLS } from "@/modules/profile/types";
import type { ScreenComponent } from "@/platform/navigator/types";
import { Platform } from "@/services/Platform";
import { onGetOldRootState } from "./actions/onGetOldRootState";
import { onInit } from "./actions/onInit";
import { dev } from "./reducer";
import { TOOLS_CLOSE, TOOLS_SAVE } from "./types";

// The start waits for these two.
const actions = laterCode(() => import("./code")).group("toolsActions", { onInit, onGetOldRootState });

// Here the bundler sees that a build for the product's users does without the screen, and leaves it out.
const screens: Record<"tools", ScreenComponent> | Record<never, never> =
  process.env.EXPO_PUBLIC_BUILD === "prod"
    ? {}
    : { tools: laterCode(() => import("./ToolsScreen")).screen("ToolsScreen") };

const open = push("tools", { stack: "profileStack", options: dark });

/** The developers' own screen, and what it sets. */
export const tools = {
  actions: { tools: actions },
  screens,
  slices: { dev },
  stays: {
    dev: {
      why: "is what developers have chosen for this device, unlike the user's tokens",
      members: [
        "defaultUrl",
        "settings",
        "fcmToken",
        "hmsToken",
        "forseUpdate",
        "isLoadConfig",
        "favoriteStands",
        "isDemoMode",
        "isMockLocation",
        "mockedLocation",
      ],
    },
  },
  stored: {
    dev: {
      isForDevelopers: true,
      // The tokens are secrets of the key store.
      skip: ["fcmToken", "hmsToken", "tokenPerma", "tokenKavo"],
      shapes: {
        defaultUrl: record({}, { scheme: text, host: text }),
        favoriteStands: list(text),
        mockedLocation: UserCity,
      },
    },
  },
  open: { dev: { why: "developers look into it" } },
  busy: [TOOLS_SAVE],
  nav: {
    [PROFILE_OPEN_TOOLS](payload, type) {
      if (!Platform.BuildType.isProd) open(payload, type);
    },
    [TOOLS_CLOSE]: pop("tools"),
  },
} satisfies Feature;
