import { act, fireEvent, render, screen } from "@testing-library/react";
import { createRef } from "react";
import { TabSwitcher, type TabSwitcherHandle } from "./TabSwitcher";

const BUTTONS = ["all", "popular", "russian"].map((value) => ({ value, title: value }));

it("is switched by presses, by keys and, without a report, from outside", () => {
  const ref = createRef<TabSwitcherHandle<string>>();
  const onChange = jest.fn();
  render(<TabSwitcher ref={ref} buttons={BUTTONS} initialValue="none" onChange={onChange} />);
  const active = () => screen.queryByRole("tab", { selected: true })?.textContent;
  const key = (name: string) => fireEvent.keyDown(document.activeElement ?? document.body, { key: name });
  expect(active()).toBeUndefined();

  fireEvent.click(screen.getByText("all"));
  fireEvent.click(screen.getByText("all"));
  act(() => screen.getByRole("tab", { selected: true }).focus());
  for (const name of ["ArrowLeft", "ArrowRight", "End", "ArrowRight", "Home"]) key(name);
  expect(onChange.mock.calls.flat()).toEqual(["all", "popular", "russian", "all"]);
  expect(document.activeElement?.textContent).toBe("all");

  act(() => ref.current?.changeTab("russian"));
  expect(active()).toBe("russian");
  act(() => ref.current?.changeTab("none"));
  expect(active()).toBeUndefined();
  expect(onChange).toHaveBeenCalledTimes(4);
});
