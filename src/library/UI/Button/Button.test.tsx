import { fireEvent, render, screen } from "@testing-library/react";
import { log } from "@/library/log";
import { images } from "@/library/theme";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import { Button, type ButtonProps } from ".";

const events = jest.spyOn(Analytics, "customEvent").mockImplementation(() => undefined);
beforeEach(() => events.mockClear());

const KINDS: ButtonProps[] = [
  { main: true },
  { fullG: true },
  { simple: true },
  { full: true },
  { fullAndroid: true },
  { around: true },
  { fullScale: true },
];

test.each(KINDS)("%j acts, then reports its text with the label, which people don't hear", (kind) => {
  const onAction = jest.fn(() => expect(events).not.toHaveBeenCalled());
  render(<Button {...kind} text="Купить" accessibilityLabel="buy" onAction={onAction} />);
  fireEvent.click(screen.getByRole("button", { name: "Купить" }));
  expect(onAction).toHaveBeenCalledWith();
  expect(events.mock.calls).toEqual([
    ["debug_btn", { text: "Купить", accessibilityLabel: "buy" }, { addProviders: ["ziraderiror"] }],
  ]);
});

test.each<[string, ButtonProps, number]>([
  ["no action still reports", { full: true, text: "а", onAction: false }, 1],
  ["one without a text does not", { simple: true, renderText: () => <Text>а</Text> }, 0],
  ["nor one that is switched off", { full: true, text: "а", enable: false }, 0],
  ["nor one that is loading", { fullScale: true, text: "а", isLoadBar: true }, 0],
  ["`simple` knows no loading", { simple: true, text: "а", isLoadBar: true }, 1],
])("%s", (_what, props, count) => {
  render(<Button {...props} />);
  fireEvent.click(screen.getByRole("button"));
  expect(events).toHaveBeenCalledTimes(count);
});

test("of nested buttons the innermost acts, by click and by key, also when it is disabled", () => {
  const pressed: string[] = [];
  const inner = (name: string, disabled = false) => (
    <Button aria-label={name} disabled={disabled} onAction={() => pressed.push(name)} />
  );
  render(
    <Button aria-label="карточка" onAction={() => pressed.push("карточка")}>
      {inner("сердце")}
      {inner("нельзя", true)}
    </Button>,
  );
  const heart = screen.getByRole("button", { name: "сердце" });
  fireEvent.click(heart);
  fireEvent.keyDown(heart, { key: "Enter" });
  fireEvent.keyUp(heart, { key: "Enter" });
  fireEvent.click(screen.getByRole("button", { name: "нельзя" }));
  expect(pressed).toEqual(["сердце", "сердце"]);
  expect(document.querySelector("button button")).toBeNull();
  fireEvent.click(screen.getByRole("button", { name: "карточка" }));
  expect(pressed.at(-1)).toBe("карточка");
});

test("automated tests find a button by its label", () => {
  Platform.buildType = "autotesting";
  render(<Button scale accessibilityLabel="close" />);
  expect(screen.getByRole("button", { name: "close" })).toBeTruthy();
  Platform.buildType = "";
});

test("debug builds tell of buttons that have nothing to read out", () => {
  const warn = jest.spyOn(log, "warn").mockImplementation(() => undefined);
  const icon = <Image source={images.IC_CLOSE} />;
  const buttons = (
    <>
      <Button accessibilityLabel="wrong">
        <View>{icon}</View>
      </Button>
      <Button aria-label="Закрыть">{icon}</Button>
      <Button>
        {icon}
        <Text>Закрыть</Text>
      </Button>
    </>
  );
  render(buttons);
  expect(warn).not.toHaveBeenCalled();
  Platform.buildType = "debug";
  render(buttons);
  Platform.buildType = "";
  expect(warn.mock.calls.map((call) => call.at(-1))).toEqual(["wrong"]);
});
