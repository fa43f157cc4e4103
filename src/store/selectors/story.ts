import { Config } from "@/services/Config";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

type Story = RootState["story"]["storyList"][string];

/** Placeholders until the first list is loaded. */
export const STORY_PLACEHOLDERS: readonly Story[] = ["id", "id1", "id2", "id3", "id4"].map((id) => ({ id, items: [] }));

/** The story about the service that finds a car for the user. */
const CAR_SELECT_STORY = "17";

const byWeight = (first: Story, second: Story) => (second.sort ?? 0) - (first.sort ?? 0);

/** The stories in the order in which they are shown: those that were seen when the viewer last closed come last. */
export const slStoryList = createSelector(
  [({ story }: RootState) => story.storyList, ({ app }: RootState) => app.config],
  (storyList): readonly Story[] => {
    const stories = Object.values(storyList);
    if (stories.length === 0) return STORY_PLACEHOLDERS;
    const fresh = stories.filter(({ isSortView }) => !isSortView).sort(byWeight);
    const seen = stories.filter(({ isSortView }) => isSortView).sort(byWeight);
    return [...fresh, ...seen].filter(({ id }) => Config.config.boolean.isCarSelect || String(id) !== CAR_SELECT_STORY);
  },
);
