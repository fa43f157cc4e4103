/*
 * Checks that the sheets opened by AdsTag and SimpleModal come and go without leaving the page
 * blocked. The tests look at three things: the number of dialogs, whether an element is still
 * `inert`, and the order of the callbacks. Timers are faked, so the closing animation ends only
 * when a test lets time pass.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";
import { AdsTag } from "./AdsTag";
import { Button } from "./Button";
import { PortalHost } from "./Portal";
import { SimpleModal } from "./SimpleModal";
import { Text } from "./Text";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The async form also lets promises settle between the timers, and `act` applies the state updates
 * they cause.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const sheets = () => screen.queryAllByRole("dialog").length;
const isPageFree = () => document.querySelector("[inert]") === null;
/**
 * The last backdrop in the document belongs to the upper sheet.
 */
const pressBackdrop = () => fireEvent.click(screen.getAllByTestId("backdrop").at(-1) ?? document.body);
/** The browser's back button comes to a dialog as this key, too. */
const pressEscape = () => fireEvent.keyUp(document, { key: "Escape" });

/**
 * The tag sits inside a pressable banner, so a press that got through to it would show up as
 * "banner" in `calls`.
 */
function setUp(portal?: string) {
  const calls: string[] = [];
  const note = (name: string) => () => void calls.push(name);
  const { container, unmount } = render(
    <>
      <Button onAction={note("banner")}>
        <AdsTag text="ООО **Ромашка**" portal={portal} onOpen={note("open")} onClose={note("close")} />
      </Button>
      <PortalHost name="place" />
    </>,
  );
  // The banner takes its name from its content and comes first in the document, so the tag is the
  // second match.
  const [, tag] = screen.getAllByRole("button", { name: "Реклама" });
  // `fireEvent.click` doesn't move the focus, and a test expects it back on the tag after closing.
  tag.focus();
  fireEvent.click(tag);
  return { calls, container, unmount, tag };
}

it.each([0, 200, 1000])("closed %i ms after it was opened, the sheet leaves nothing in the way", async (ms) => {
  const { calls, tag } = setUp();
  await pass(ms);
  expect([sheets(), isPageFree()]).toEqual([1, false]);
  // Pressed twice on purpose: the second press meets a sheet that is already closing and must not
  // report another "close".
  pressBackdrop();
  pressBackdrop();
  await pass(500);
  expect([sheets(), isPageFree()]).toEqual([0, true]);
  expect(calls).toEqual(["open", "close"]);
  expect(document.activeElement).toBe(tag);
});

it("a press on the note goes to nothing behind it; the back key closes at once", async () => {
  const { calls } = setUp();
  await pass(500);
  fireEvent.click(screen.getByText("Ромашка"));
  expect(sheets()).toBe(1);
  pressEscape();
  // No time passes before this check, unlike after a press on the backdrop.
  expect([sheets(), isPageFree()]).toEqual([0, true]);
  expect(calls).toEqual(["open", "close"]);
});

it("taken away while open, it leaves the page free", () => {
  const { unmount } = setUp();
  unmount();
  expect([sheets(), isPageFree()]).toEqual([0, true]);
});

it("opens in a place given by name, if that is there", async () => {
  const { calls, container, unmount } = setUp("place");
  await pass(500);
  // In a portal the sheet is drawn without a dialog layer, so its text is looked for instead.
  expect(sheets()).toBe(0);
  expect(container.textContent).toContain("Ромашка");
  pressBackdrop();
  await pass(500);
  expect(container.textContent).not.toContain("Ромашка");
  expect(calls).toContain("close");
  // A second tag on the page would confuse the search by name in `setUp`.
  unmount();
  setUp("elsewhere");
  expect(sheets()).toBe(1);
});

it.each([undefined, null, "", 5, true])("is not there for the text %p", (text) => {
  // The cast brings in values the type forbids, which the component has to turn away at run time.
  const { container } = render(<AdsTag text={text as string} />);
  expect(container.textContent).toBe("");
});

/**
 * Both sheets are open from the start, and the second lies above the first. Either one has a
 * button that closes the first, so the lower can go while the upper stays.
 */
function TwoSheets() {
  const [open, setOpen] = useState(["first", "second"]);
  const close = (name: string) => setOpen((now) => now.filter((other) => other !== name));
  return ["first", "second"].map((name) => (
    <SimpleModal key={name} aria-label={name} isShow={open.includes(name)} handleCloseModal={() => close(name)}>
      <Button onAction={() => close("first")}>
        <Text>{`close first from ${name}`}</Text>
      </Button>
    </SimpleModal>
  ));
}

it("of two sheets the upper one gets the back key, and either may go first", async () => {
  const { unmount } = render(<TwoSheets />);
  pressEscape();
  await pass(500);
  expect(screen.getByRole("dialog").getAttribute("aria-label")).toBe("first");
  unmount();

  render(<TwoSheets />);
  fireEvent.click(screen.getByText("close first from second"));
  await pass(500);
  // With one sheet left, the page has to stay blocked; it is freed with the last one.
  expect([screen.getByRole("dialog").getAttribute("aria-label"), isPageFree()]).toEqual(["second", false]);
  pressEscape();
  await pass(500);
  expect([sheets(), isPageFree()]).toEqual([0, true]);
});
