import { useState } from "react";
import { STORY_PLACEHOLDERS } from "@/store/selectors/story";
import type { Story } from "./types";

const NONE: readonly Story[] = [];

/** A new list comes without slides: what plays keeps those that it has. */
function withSlides(story: Story, list: readonly Story[]): Story {
  const items = list.find(({ id }) => id === story.id)?.items;
  return items?.length ? { ...story, items } : story;
}

function prepare(playing: readonly Story[], list: readonly Story[]): readonly Story[] {
  if (list === STORY_PLACEHOLDERS) return playing;
  return playing.length === 0 ? list : playing.map((story) => withSlides(story, list));
}

/** The stories as they stood when the viewer opened: only their slides may come later, so that no page moves. */
export function useStoriesToPlay(list: readonly Story[]): readonly Story[] {
  const [{ taken, playing }, setState] = useState({ taken: NONE, playing: NONE });
  if (taken === list) return playing;
  const next = { taken: list, playing: prepare(playing, list) };
  setState(next);
  return next.playing;
}
