import { act, fireEvent, render, screen } from "@testing-library/react";
import { Animated } from "react-native";
import { Theme } from "@/library/theme";
import { FloatedHeader, fadesOf, type Offsets } from "./FloatedHeader";

it("tells the status bar's theme at first and whenever it changes, and acts by its buttons", async () => {
  await Theme.setConstants({ statusBarHeight: 24, topBarHeight: 56, bottomTabsHeight: 50 });
  const offset = new Animated.Value(0);
  const [themes, pressed]: string[][] = [[], []];
  render(
    <FloatedHeader
      screenScrollOffset={offset}
      interpolationEndOffset={300}
      onStatusBarThemeChange={(theme) => themes.push(theme)}
      onBack={() => pressed.push("back")}
      actionsConfig={[{ id: "share", "aria-label": "Поделиться", onAction: () => pressed.push("share") }]}
    />,
  );
  for (const place of [229, 230, 400, 229]) act(() => offset.setValue(place));
  expect(themes).toEqual(["up", "down", "up"]);
  for (const name of ["Закрыть", "Поделиться"]) fireEvent.click(screen.getByRole("button", { name }));
  expect(pressed).toEqual(["back", "share"]);
});

it.each<[Offsets, bar: number, fades: number[]]>([
  [{ interpolationStartOffset: 0, interpolationEndOffset: 0 }, 80, [-80, -80, -80, 0, 0]],
  [{ interpolationEndOffset: 300 }, 56, [216, 244, 230, 0, 0]],
  [
    { interpolationEndOffset: 0, interpolationTitleStartOffset: 500, interpolationTitleEndOffset: 540 },
    80,
    [-120, -80, -100, 420, 460],
  ],
  [{ interpolationEndOffset: 300, interpolationTitleStartOffset: 0 }, 56, [216, 244, 230, -56, -56]],
  // An end before its start would have no ramp at all.
  [{ interpolationStartOffset: 200, interpolationEndOffset: 100 }, 50, [150, 150, 100, 0, 0]],
])("%j under a bar of %d", (offsets, height, expected) => {
  const { bar, title, middle } = fadesOf(offsets, height);
  expect([...bar, middle, ...title].map(Math.round)).toEqual(expected);
  expect(bar[1]).toBeGreaterThan(bar[0]);
  expect(title[1]).toBeGreaterThan(title[0]);
});
