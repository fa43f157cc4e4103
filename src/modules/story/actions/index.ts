import { onInitDeeplink } from "./onInitDeeplink";
import { onLoadNext } from "./onLoadNext";
import { onLoadStories } from "./onLoadStories";
import { markStoryAsViewed, onClose, onNextSlide, onOpenWeb } from "./steps";

export const storyActions = {
  onLoadStories,
  onLoadNext,
  onNextSlide,
  markStoryAsViewed,
  onOpenWeb,
  onInitDeeplink,
  onClose,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    story: typeof storyActions;
  }
}
