import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { storyActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    story: typeof storyActions;
  }
}

export const StoryScreen = bind(() => ({}), storyActions, "story")(lazyScreen(() => import("./Screen")));
