import { renderHook } from "@testing-library/react";
import { RestV2 } from "@/api";
import { SEARCH_OPEN_STORY } from "@/modules/search/types";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { STORY_PLACEHOLDERS, slStoryList } from "@/store/selectors/story";
import { storyActions } from "./actions";
import type { Story, StoryItem } from "./types";
import { useStoriesToPlay } from "./useStoriesToPlay";

const func = getMethods();
const entry = (id: number, more = {}) => ({ id, alias: `story${id}`, isActiveApp: true, revision: 1, ...more });

/** A store, and a server that gives these stories. */
function begin(...list: ReturnType<typeof entry>[]) {
  const store = makeTestStore();
  const server = { list };
  const request = jest.spyOn(RestV2, "request").mockImplementation(async () => server.list);
  return {
    store,
    request,
    load: async (...next: typeof list) => {
      if (next.length > 0) server.list = next;
      await store.dispatch(storyActions.onLoadStories({}, func));
    },
    open: (storyId: number) => store.dispatch({ type: SEARCH_OPEN_STORY, payload: { storyId } }),
    see: (storyId: number) => store.dispatch(storyActions.markStoryAsViewed({ storyId }, func)),
    close: () => store.dispatch(storyActions.onClose({}, func)),
    order: () => slStoryList(store.getState()).map(({ id }) => id),
  };
}

afterEach(() => jest.restoreAllMocks());

test("seen stories move behind the others when the viewer closes, and come back with a higher revision", async () => {
  const hidden = [entry(7, { isActiveApp: false }), entry(8, { isActiveApp: undefined })];
  const { load, open, see, close, order } = begin(entry(2), entry(1), entry(3, { sort: 5 }), ...hidden);
  await load();
  expect(order()).toEqual([3, 1, 2]);
  open(3);
  await see(3);
  expect(order()).toEqual([3, 1, 2]);
  await close();
  expect(order()).toEqual([1, 2, 3]);

  await load(entry(1), entry(2), entry(3, { sort: 5 }));
  expect(order()).toEqual([1, 2, 3]);
  await load(entry(1), entry(2), entry(3, { sort: 5, revision: 2 }));
  expect(order()).toEqual([3, 1, 2]);
});

test("the list is not loaded under an open story, unless there is none yet", async () => {
  const { load, open, order, request } = begin(entry(1));
  open(1);
  await load();
  expect(order()).toEqual([1]);
  await load();
  expect(request).toHaveBeenCalledTimes(1);
});

test("what plays keeps its order and its slides when a new list comes, and takes slides that are new", () => {
  const slides = (text: string): StoryItem[] => [{ storyId: text, description: text }];
  const story = (id: number, items: StoryItem[] = []): Story => ({ id, items });
  const { result, rerender } = renderHook(useStoriesToPlay, { initialProps: STORY_PLACEHOLDERS });
  expect(result.current).toEqual([]);
  const steps: [next: Story[], playing: Story[]][] = [
    [
      [story(1, slides("a")), story(2)],
      [story(1, slides("a")), story(2)],
    ],
    [
      [story(3), story(2), story(1)],
      [story(1, slides("a")), story(2)],
    ],
    [
      [story(2, slides("b")), story(1, slides("c"))],
      [story(1, slides("c")), story(2, slides("b"))],
    ],
    [[], [story(1, slides("c")), story(2, slides("b"))]],
  ];
  for (const [next, playing] of steps) {
    rerender(next);
    expect(result.current).toEqual(playing);
  }
});
