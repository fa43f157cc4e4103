import { dismissOverlay, type Feature, laterCode, light, on, overlay, transparent } from "@/feature";
import { map } from "@/library/Utils/shapes";
import { SEARCH_OPEN_STORY } from "@/modules/search/types";
import { onLoadStories } from "./actions/onLoadStories";
import { story as reducer } from "./reducer";
import { STORY_CLOSE, STORY_INIT_DEEPLINK, STORY_LOAD_STORY, Story } from "./types";

const { group, screen } = laterCode(() => import("./code"));
// The home screen shows the covers.
const actions = group("storyActions", { onLoadStories });

/** Stories in pictures, played one after the other. */
export const story = {
  actions: { story: actions },
  screens: { story: screen("StoryScreen", { isClear: true }) },
  slices: { story: reducer },
  stays: { story: { why: "the stories are the same for everyone, and were seen on this device" } },
  stored: { story: { skip: ["storyId"], shapes: { storyList: map(Story) } } },
  open: { story: { why: "the stories are the same for everyone" } },
  busy: [STORY_LOAD_STORY],
  nav: {
    ...on([STORY_INIT_DEEPLINK, SEARCH_OPEN_STORY], overlay("story", { options: { ...light, ...transparent } })),
    [STORY_CLOSE]: dismissOverlay("story"),
  },
  links: { urlsStory: actions.onInitDeeplink },
} satisfies Feature;
