import { act, fireEvent, render, screen } from "@testing-library/react";
import { connections } from "@/library/connections";
import { Platform } from "@/services/Platform";
import { type BlockInfo, Blocks, type BlocksProps } from ".";

const hint = (title: string, group: Partial<BlockInfo> = {}): BlockInfo => ({ type: "HINT", title, ...group });

async function textOf(props: BlocksProps) {
  const { container } = render(<Blocks {...props} />);
  // The parser of rich texts comes a moment later.
  await act(async () => void (await import("../Markdown/parse")));
  return container.textContent;
}

it("draws the groups of one kind, as the first block of each says", async () => {
  const blocks = [
    hint("a", { groupId: "A" }),
    hint("b", { groupId: "B", groupType: "bottom" }),
    hint("c", { groupId: "B", groupType: "main" }),
    hint("d", { groupId: "A", groupType: "" }),
  ];
  const errors = jest.spyOn(console, "error");
  expect(await textOf({ blocks })).toBe("ad");
  expect(await textOf({ blocks, type: "bottom" })).toBe("bc");
  expect(await textOf({ blocks, type: "header" })).toBe("");
  expect(errors).not.toHaveBeenCalled();
});

it.each<[BlockInfo, string]>([
  [{ type: "INFO", title: "a ;) b ;)", text: "c" }, "a 😉 b ;)c"],
  [{ type: "INFO", title: "a", symbol: "1" }, "1a"],
  [{ type: "INFO", title: "a", symbol: "✓" }, "a"],
  [{ type: "TITTLE", title: "a" }, "a"],
  [{ type: "BANNER", title: "a", prefix: "b", text: "5", postfix: "c" }, "ab5c"],
  [{ type: "BANNER", title: "a", prefix: "b", postfix: "c" }, "a"],
  [{ type: "INFO_DYNAMIC", title: "a", text: "b" }, "ab"],
  [{ type: "FLYER" }, ""],
  [{ type: "FLYER", flyer: { title: "a", mainText: "b" } }, "ab"],
  [{ type: "constructor", title: "a" }, ""],
])("%j reads %p", async (block, text) => {
  expect(await textOf({ blocks: [block] })).toBe(text);
});

it("a button tells what it is for, and rests for two seconds after a press", () => {
  jest.useFakeTimers();
  Platform.buildType = Platform.BuildTypes.AUTOTEST;
  const onActionBtn = jest.fn();
  const button = { link: "/go", event: "pressed", isClosed: true };
  render(<Blocks id="order" blocks={[{ type: "BUTTON", title: "Да", ...button }]} onActionBtn={onActionBtn} />);
  const press = () => fireEvent.click(screen.getByLabelText("order__0_0_BUTTON"));
  press();
  press();
  expect(onActionBtn.mock.calls).toEqual([[{ ...button, onboardingId: undefined }]]);
  act(() => jest.advanceTimersByTime(2000));
  press();
  expect(onActionBtn).toHaveBeenCalledTimes(2);
  Platform.buildType = "";
  jest.useRealTimers();
});

it("where nobody handles the buttons, they open their links", () => {
  connections.onLinking = jest.fn();
  render(<Blocks blocks={[{ type: "BUTTON", title: "Да", link: "/go" }]} />);
  fireEvent.click(screen.getByRole("button"));
  expect(connections.onLinking).toHaveBeenCalledWith("/go");
  delete connections.onLinking;
});
