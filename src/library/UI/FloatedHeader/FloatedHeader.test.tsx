import { act, fireEvent, render, screen } from "@testing-library/react";
import { Animated } from "react-native";
import { Theme } from "@/library/theme";
import { FloatedHeader } from "./FloatedHeader";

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
