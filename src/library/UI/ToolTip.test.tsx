import { act, fireEvent, render, screen } from "@testing-library/react";
import { connections } from "@/library/connections";
import { Tag } from "./Tag";
import { Text } from "./Text";
import { ToolTip, type ToolTipProps } from "./ToolTip";

const onLinking = jest.fn();
beforeAll(() => {
  connections.onLinking = onLinking;
});
afterAll(() => {
  delete connections.onLinking;
});
beforeEach(() => {
  onLinking.mockClear();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = () => fireEvent.click(screen.getByRole("button"));

it("a link in the explanation closes the sheet at once and opens 400 ms later", async () => {
  render(<ToolTip text="Смотрите [условия](https://velora.example/terms)" />);
  press();
  await pass(500);
  const link = screen.getByRole("link", { name: "условия" });
  expect(fireEvent.click(link)).toBe(false);
  expect(document.querySelector('[aria-modal="true"]')).toBeNull();
  await pass(399);
  expect(onLinking).not.toHaveBeenCalled();
  await pass(1);
  expect(onLinking.mock.calls).toEqual([["https://velora.example/terms"]]);
});

const info = { renderInfo: () => <Text>drawn</Text> };
const titled = { tooltip: { tooltipTitle: "title", tooltipDescription: "more" } };
it.each<[ToolTipProps, string | null]>([
  [{ text: "text", html: "html", ...titled, ...info }, "drawn"],
  [{ text: "text", html: "html", ...titled }, "titlemore"],
  [{ text: "text", html: "html" }, "html"],
  [{ text: "text", link: "https://a.ru" }, null],
  [{ text: "text", link: "https://a.ru", onAction: () => undefined }, null],
])("%j explains with %s", async (props, shown) => {
  const onOpenAnalytics = jest.fn();
  render(<ToolTip {...props} onOpenAnalytics={onOpenAnalytics} />);
  press();
  await pass(500);
  expect(screen.queryByRole("dialog")?.textContent ?? null).toBe(shown);
  expect(onLinking).toHaveBeenCalledTimes(props.link && !props.onAction ? 1 : 0);
  expect(onOpenAnalytics).toHaveBeenCalledTimes(1);
});

it.each<ToolTipProps>([{}, { text: "  " }, { tooltip: { tooltipTitle: "" } }, { children: <Text>trigger</Text> }])(
  "%j has nothing to explain",
  (props) => expect(render(<ToolTip {...props} />).container.textContent).toBe(""),
);

it("a tag explains itself when it is pressed", async () => {
  render(<Tag text="**Проверен**" tooltip={{ text: "По базам" }} />);
  fireEvent.click(screen.getByText("**Проверен**"));
  await pass(500);
  expect(screen.getByRole("dialog").textContent).toBe("По базам");
});
