import { useEffect, useEffectEvent, useState } from "react";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { PortalHost } from "@/library/UI/Portal";
import { STORY_PORTAL_NAME, Story } from "@/library/UI/Story";
import { View } from "@/library/UI/View";
import type { StoryScreenProps } from "./container";
import { useStoriesToPlay } from "./useStoriesToPlay";

function StoryViewer({
  story,
  storyId,
  hasNothing,
  onClose,
  onLoadNext,
  markStoryAsViewed,
  onNextSlide,
  onOpenWeb,
}: StoryScreenProps) {
  const styles = useStyles(createStyles);
  // The store forgets the id when the viewer closes, before the screen is gone.
  const [openId] = useState(() => String(storyId));
  const stories = useStoriesToPlay(story);
  const isKnown = stories.length > 0;

  const loadFirst = useEffectEvent(() => {
    const place = stories.findIndex(({ id }) => String(id) === openId);
    for (const wanted of [stories[place], stories[place + 1]]) if (wanted) void onLoadNext({ storyId: wanted.id });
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
        items={stories}
        storyInitKey={openId}
        onClose={() => void onClose()}
        onOpenStories={onLoadNext}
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
export default BindComponent(StoryViewer, { isBack: false });
