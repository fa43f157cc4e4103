import { useEffect, useEffectEvent, useState } from "react";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { PortalHost } from "@/library/UI/Portal";
import { STORY_PORTAL_NAME, Story } from "@/library/UI/Story";
import { View } from "@/library/UI/View";
import { isEmpty } from "@/library/Utils/objects";
import { type BoundProps, bind } from "@/store/bind";
import { slStoryList } from "@/store/selectors/story";
import type { RootState } from "@/store/types";
import { storyActions } from "./actions";
import { STORY_LOAD_STORY } from "./types";
import { useStoriesToPlay } from "./useStoriesToPlay";

const select = (state: RootState) => ({
  story: slStoryList(state),
  storyId: state.story.storyId,
  /** There are no stories, and none are on their way. */
  hasNothing: isEmpty(state.story.storyList) && state.loaded[STORY_LOAD_STORY] === false,
});

function StoryViewer({
  story,
  storyId,
  hasNothing,
  onClose,
  onLoadNext,
  markStoryAsViewed,
  onNextSlide,
  onOpenWeb,
}: BoundProps<ReturnType<typeof select>, typeof storyActions>) {
  const styles = useStyles(createStyles);
  // The store forgets the id when the viewer closes, before the screen is gone.
  const [openId] = useState(() => String(storyId));
  const stories = useStoriesToPlay(story);
  const isKnown = stories.length > 0;
  const [failed, setFailed] = useState<readonly string[]>([]);
  const load = async ({ storyId: wanted }: { storyId: string | number }) => {
    const id = String(wanted);
    setFailed((before) => before.filter((other) => other !== id));
    if (!(await onLoadNext({ storyId: wanted }))) setFailed((before) => [...before, id]);
  };

  const loadFirst = useEffectEvent(() => {
    const place = stories.findIndex(({ id }) => String(id) === openId);
    for (const wanted of [stories[place], stories[place + 1]]) if (wanted) void load({ storyId: wanted.id });
  });
  useEffect(() => {
    if (isKnown) loadFirst();
  }, [isKnown]);

  const close = useEffectEvent(() => void onClose());
  useEffect(() => {
    if (hasNothing) close();
  }, [hasNothing]);

  return (
    <View style={styles.screen}>
      <Story
        items={stories.map((one) => (failed.includes(String(one.id)) ? { ...one, hasFailed: true } : one))}
        storyInitKey={openId}
        onClose={() => void onClose()}
        onOpenStories={(wanted) => void load(wanted)}
        markStoryAsViewed={markStoryAsViewed}
        onNextSlide={onNextSlide}
        onOpenWeb={onOpenWeb}
      />
      <PortalHost name={STORY_PORTAL_NAME} />
    </View>
  );
}

const createStyles = (() => ({
  screen: { flex: 1, justifyContent: "center", alignItems: "center" },
})) satisfies StyleFactory;

/** The player takes the back key itself: it has to slide away and to tell the store. */
export const StoryScreen = bind(select, storyActions, "story")(BindComponent(StoryViewer, { isBack: false }));
