import { Analytics } from "@/services/Analytics";
import { TrackNavigationService } from "./TrackNavigation";

const views: string[] = [];
beforeAll(() => {
  jest.spyOn(Analytics, "trackScreenView").mockImplementation((screen) => void views.push(screen));
});
beforeEach(() => views.splice(0));

const visit = (...screens: string[]) => {
  const tracker = new TrackNavigationService();
  screens.forEach(tracker.registerScreen);
  return tracker;
};

test("follows what opens and closes, each change seen once", () => {
  const tracker = visit("search", "infocar", "infocar", "offline", "chat");
  tracker.goToLastScreen("infocar");
  expect(tracker.targetScreen).toBe("chat");
  tracker.goToLastScreen("offline");
  tracker.goToLastScreen("chat");
  expect(tracker.targetScreen).toBe("infocar");
  expect(views).toEqual(["search", "infocar", "chat", "infocar"]);
  expect(tracker.queue).toEqual(["search", "infocar"]);
  expect(tracker.buff).toEqual(views);
});

test("keeps the newest of a long history", () => {
  const names = Array.from({ length: 20 }, (_, index) => `screen${index}`);
  const tracker = visit(...names);
  expect(tracker.buff).toEqual(names.slice(-9));
  expect(tracker.queue).toEqual(names.slice(-14));
});

test.each([
  [["a", "b", "c"], 0, "c"],
  [["a", "b", "c"], 1, "b"],
  [["a", "b", "c"], 5, "c"],
  [["a"], 1, "a"],
  [[], 1, ""],
])("of %j, %i steps back is %j", (screens, steps, expected) => {
  expect(visit(...screens).getNumberScreen(steps)).toBe(expected);
});
