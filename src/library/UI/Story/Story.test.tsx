import { act, fireEvent, render, screen } from "@testing-library/react";
import { Story, type StoryRecord } from ".";

const slides = (...uris: string[]) => uris.map((uri) => ({ uri, title: uri }));
const stories: StoryRecord[] = [
  { id: 41, alias: "first", items: slides("a1") },
  { id: 42, alias: "second", items: slides("b1", "b2") },
  { id: 43, alias: "third", items: slides("c1") },
];
const calls: unknown[][] = [];
const note =
  (name: string) =>
  (...args: unknown[]) =>
    void calls.push([name, ...args]);
const viewer = (items: StoryRecord[], storyInitKey: string | number = "42") => (
  <Story
    items={items}
    storyInitKey={storyInitKey}
    onClose={note("close")}
    onOpenStories={note("open")}
    markStoryAsViewed={note("viewed")}
    onNextSlide={note("slide")}
  />
);

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const page = () => {
  const shown = screen.getAllByLabelText("Дальше").find((button) => !button.closest("[inert]"));
  if (!shown) throw new Error("No story is shown");
  return shown;
};
const loadPictures = () => {
  for (const picture of document.querySelectorAll("img")) fireEvent.load(picture);
};
const tap = (held = 50, button: HTMLElement = page()) => {
  fireEvent.mouseDown(button, { button: 0, buttons: 1 });
  pass(held);
  fireEvent.mouseUp(button, { button: 0 });
  fireEvent.click(button);
};

beforeAll(() => {
  // Browsers show this property as an attribute, the test page doesn't.
  Object.defineProperty(HTMLElement.prototype, "inert", {
    set(isInert: boolean) {
      this.toggleAttribute("inert", isInert);
    },
  });
});
beforeEach(() => {
  jest.useFakeTimers();
  calls.length = 0;
});
afterEach(() => jest.useRealTimers());

it("plays from the asked story to the end of the last one and closes once", () => {
  render(viewer(stories));
  pass(999);
  expect(calls).toEqual([]);
  pass(1);
  expect(calls.splice(0)).toEqual([["viewed", { storyId: "42" }]]);

  pass(60_000);
  expect(calls).toEqual([]);
  loadPictures();
  pass(9_999);
  expect(calls).toEqual([]);
  pass(1);
  expect(calls.splice(0)).toEqual([["slide", { number: 1, alias: "second" }]]);

  loadPictures();
  pass(10_000);
  expect(calls.splice(0)).toEqual([
    ["open", { storyId: 43 }],
    ["viewed", { storyId: 43 }],
  ]);
  loadPictures();
  pass(10_000);
  pass(299);
  expect(calls).toEqual([]);
  pass(60_000);
  expect(calls).toEqual([["close"]]);
});

it("stands still under a finger and runs only what is left afterwards", () => {
  render(viewer(stories));
  pass(1000);
  fireEvent.mouseDown(page(), { button: 0, buttons: 1 });
  loadPictures();
  pass(30_000);
  fireEvent.mouseUp(page(), { button: 0 });
  fireEvent.click(page());
  pass(6_000);
  tap(3_000);
  pass(3_900);
  expect(calls.slice(1)).toEqual([]);
  pass(200);
  expect(calls.slice(1)).toEqual([["slide", { number: 1, alias: "second" }]]);
});

it("stands still while the browser shows another tab", async () => {
  const turn = (isHidden: boolean) =>
    act(async () => {
      jest.spyOn(document, "hidden", "get").mockReturnValue(isHidden);
      document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
    });
  render(viewer(stories));
  pass(1000);
  loadPictures();
  pass(6_000);
  await turn(true);
  pass(30_000);
  await turn(false);
  pass(3_900);
  expect(calls.slice(1)).toEqual([]);
  pass(200);
  expect(calls.slice(1)).toEqual([["slide", { number: 1, alias: "second" }]]);
});

it("goes on and back with taps and keys, each story from its first slide", () => {
  render(viewer(stories, 43));
  pass(1000);
  const back = () => screen.getAllByLabelText("Назад").find((button) => !button.closest("[inert]"));
  tap(50, back());
  fireEvent.keyDown(document, { key: "ArrowRight" });
  fireEvent.keyDown(document, { key: "ArrowLeft" });
  fireEvent.keyDown(document, { key: "ArrowLeft" });
  fireEvent.keyDown(document, { key: "ArrowLeft" });
  fireEvent.keyDown(document, { key: "ArrowRight" });
  expect(calls).toEqual([
    ["viewed", { storyId: "43" }],
    ["open", { storyId: 42 }],
    ["viewed", { storyId: 42 }],
    ["open", { storyId: 41 }],
    ["slide", { number: 1, alias: "second" }],
    ["slide", { number: 0 }],
    ["viewed", { storyId: 41 }],
    ["viewed", { storyId: 42 }],
    ["open", { storyId: 43 }],
  ]);
});

it("shows stories that come late, marks the one that is shown, and closes once for two presses", () => {
  const { rerender } = render(viewer([], "undefined"));
  pass(5_000);
  expect(calls).toEqual([]);
  rerender(viewer(stories, "undefined"));
  expect(calls.splice(0)).toEqual([["viewed", { storyId: "41" }]]);
  const [close] = screen.getAllByLabelText("Закрыть");
  fireEvent.click(close);
  fireEvent.click(close);
  pass(5_000);
  expect(calls).toEqual([["close"]]);
});
