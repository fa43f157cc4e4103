/*
 * Draws the row with a real test store and checks what a press opens, when the offer is reported
 * as seen, and that an unpublished car gets no row. One action is replaced to record the uuids it
 * gets, and Analytics is spied on; both records are emptied before each test.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { Analytics } from "@/services/Analytics";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import { infocarActions } from "../../actions";
import { SimilarCarsRow } from "./SimilarCarsRow";

const similar = (uuid: string, id: number) => ({ id, uuid, title: `Car ${uuid}`, videos: [] });
const infoSimilarCars = { a: similar("a", 1), b: similar("b", 2) };

const WIDTH = 400;
// jsdom does no layout and would give a width of 0. The resize event lets listeners take up the
// new width, from which the row works out its threshold.
beforeAll(() => {
  Object.defineProperty(document.documentElement, "clientWidth", { value: WIDTH });
  fireEvent(window, new Event("resize"));
});

const opened: string[] = [];
const report = jest.spyOn(Analytics, "customEvent");
// Done here and not at the end of the test, so that real timers return even after a failure.
afterEach(() => void jest.useRealTimers());
beforeEach(() => {
  opened.length = 0;
  report.mockClear();
  // The replacement comes after the spread to win over the real action. It keeps the shape of one:
  // arguments first, then an async function.
  registerGroupMethods("infocar", {
    ...infocarActions,
    onOpenCarSimilar:
      ({ idCar }) =>
      async () =>
        void opened.push(idCar),
  });
});

function draw(openCar: object) {
  const store = makeTestStore();
  restoreSlices(store, { searcher: { openCar, infoSimilarCars } });
  return render(
    <StoreProvider store={store}>
      <SimilarCarsRow />
    </StoreProvider>,
  );
}

test("a press opens the similar car that it is on", () => {
  draw({ is_published: true });
  fireEvent.click(screen.getByText(/^Car b/));
  expect(opened).toEqual(["b"]);
});

test("the offer counts as seen once the strip was left far enough from its start", () => {
  jest.useFakeTimers();
  const { container } = draw({ is_published: true });
  // The strip has no label to find it by, so it is recognised as the first div that scrolls
  // sideways.
  const strip = [...container.querySelectorAll("div")].find((view) => getComputedStyle(view).overflowX === "auto");
  if (!strip) throw new Error("There is no strip");
  const finger = { changedTouches: [{ identifier: 0, target: strip }] };
  // Returns how many views were reported so far, not whether this drag reported one.
  const dragTo = (part: number) => {
    fireEvent.touchStart(strip, finger);
    strip.scrollLeft = part * WIDTH;
    fireEvent.scroll(strip);
    // The list tells where it stands once it rests.
    act(() => void jest.advanceTimersByTime(200));
    fireEvent.touchEnd(strip, finger);
    return report.mock.calls.filter(([name]) => name === "ruvidizeze_block_view").length;
  };
  // At a width of 400 the threshold is 256. Offsets 200 and 256 report nothing, as it must be
  // exceeded; 280 reports once; 80 and then 360 leave the count at 1.
  expect([0.5, 0.64, 0.7, 0.2, 0.9].map(dragTo)).toEqual([0, 0, 1, 1, 1]);
});

test("a car that is off the market has none beside it", () => {
  expect(draw({ is_published: false }).container.textContent).toBe("");
});
