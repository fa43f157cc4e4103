import { readdirSync } from "node:fs";
import { renderHook } from "@testing-library/react";
import type { TextStyle } from "react-native";

const mockDevice = { os: "android", hasNotch: false, size: [375, 812], window: () => ({ width: 0, height: 0 }) };
mockDevice.window = () => ({ width: mockDevice.size[0], height: mockDevice.size[1] });
jest.mock("@/platform/device", () => ({ device: mockDevice }));

/** The theme as it is after a start on such a device. */
function start(device: Partial<typeof mockDevice> = {}): typeof import(".") {
  Object.assign(mockDevice, { os: "android", hasNotch: false, size: [375, 812] }, device);
  let theme: typeof import(".") | undefined;
  jest.isolateModules(() => {
    theme = require(".");
  });
  if (!theme) throw new Error("the theme was not loaded");
  return theme;
}

describe("screen", () => {
  it.each([
    [320, 568, 4, "xs"],
    [360, 640, 4, "xs"],
    [375, 667, 4.7, "xs s"],
    [486, 648, 4.7, "xs s"], // a diagonal of exactly 810 points
    [375, 812, 5, "xs s m"],
    [411, 891, 5.8, "xs s m l"],
    [600, 960, 6.5, "xs s m l xl"],
  ])("%i × %i is of class %f", (width, height, screenSize, flags) => {
    const { Theme } = start({ size: [width, height] });
    const { diagonal } = Theme.params;
    expect(Theme.getDiagonal()).toBe(screenSize);
    expect(Theme.params).toMatchObject({ width, height });
    expect(Theme.getSimpleConst().screenSize).toEqual({ width, height });
    expect(Object.entries(diagonal).flatMap(([flag, on]) => (on ? [flag] : []))).toEqual(flags.split(" "));
  });

  it("knows the notch only on iOS", () => {
    expect(start({ os: "ios", hasNotch: true }).Theme.params.isIPhoneX).toBe(true);
    expect(start({ os: "ios" }).Theme.params.isIPhoneX).toBe(false);
    expect(start({ hasNotch: true }).Theme.params.isIPhoneX).toBe(false);
  });
});

describe("colours", () => {
  it.each([
    ["android", "default", { MAIN: "#2d4b7f", MAIN_LIGHT: "#2d4b7f77", BOTTOM_TAB_ACTIVITY: "rgb(45,75,127)" }],
    ["ios", "default", { MAIN: "#0B6B9D", MAIN_LIGHT: "#0B6B9D77", BOTTOM_TAB_ACTIVITY: "#0B6B9D", KAVO: "#21a038" }],
    ["ios", "unknown", { MAIN: "#0B6B9D" }],
    ["android", "dark", { TEXT_HEADER: "#fff", TEXT: "#283844", MAIN_LIGHT: "#2d4b7f77" }],
    ["ios", "black", { TEXT_HEADER: "#fff", MAIN: "#2d4b7f", MAIN_LIGHT: "#0B6B9D77" }],
    ["ios", "white", { BUTTON_COLOR_PRIMARY: "#2D4B7F", TOAST: "#007cee", MAIN_LIGHT: "#0B6B9D77" }],
  ])("on %s of the type %s", (os, type, expected) => {
    const { Theme } = start({ os });
    Theme.setTheme(type);
    expect(Theme.type).toBe(type);
    expect(Theme.getColors()).toMatchObject(expected);
    expect(Object.keys(Theme.getColors())).toHaveLength(157);
  });

  it("leaves a map that was read before a change as it was", () => {
    const theme = start();
    const before = theme.colors;
    theme.setThemeType("dark");
    expect([before.HEADER, theme.colors.HEADER]).toEqual(["rgb(255,255,255)", "#1E293E"]);
  });
});

describe("styles", () => {
  it.each<[TextStyle | Record<string, unknown>, object]>([
    [{ fontWeight: "400" }, { fontFamily: "DORoraZura-Regular" }],
    [{ fontWeight: "500" }, { fontFamily: "DORoraZura-Regular" }],
    [
      { fontWeight: "600", fontSize: 14 },
      { fontFamily: "DORoraZura-SemiBold", fontSize: 14 },
    ],
    [{ fontWeight: "bold" }, { fontFamily: "DORoraZura-Bold" }],
    [{ fontWeight: "900" }, { fontFamily: "DORoraZura-Bold" }],
    [{ fontWeight: "200" }, { fontFamily: "DORoraZura-Light" }],
    [{ fontWeight: "medium" }, { fontFamily: "DORoraZura" }],
    [{ fontWeight: 500 }, { fontFamily: "DORoraZura" }],
    [{ fontFamily: "DARivaRuzozar-Bold", fontWeight: "700" }, { fontFamily: "DARivaRuzozar-Bold" }],
    [{ flex: 1 }, { flex: 1 }],
  ])("%j draws as %j", (style, drawn) => {
    expect(start().Theme.creator(() => ({ title: style }))).toEqual({ title: drawn });
  });

  it("gives the bar sizes to factories that run after the navigator has told them", async () => {
    const { Theme } = start();
    const bars = { statusBarHeight: 24, topBarHeight: 44, bottomTabsHeight: 56 };
    const before = Theme.theme;
    await Theme.setConstants(bars);
    Theme.setTheme("default");
    expect(before.constants).toBeUndefined();
    expect(Theme.createStyleContants(({ constants }) => ({ constants, fontWeight: "600" }))).toEqual({
      constants: bars,
      fontWeight: "600",
    });
  });

  it("are made once per mounted component", () => {
    const { Theme, useStyles, useThemeColors }: typeof import(".") = require(".");
    const factory = jest.fn(() => ({ root: { flex: 1 } }));
    const { result, rerender } = renderHook(() => [useStyles(() => factory()), useThemeColors()]);
    const first = result.current;
    Theme.setTheme("dark");
    rerender();
    expect(result.current[0]).toBe(first[0]);
    expect(result.current[1]).toBe(first[1]);
    expect(factory).toHaveBeenCalledTimes(1);
  });
});

describe("pictures", () => {
  it("has one for every key and none for an unknown one", () => {
    const { imageOf, images } = start();
    expect(Object.values(images).every(Boolean)).toBe(true);
    expect(["DELIVERY", "DELIVERI", "constructor"].map(imageOf)).toEqual([images.DELIVERY, undefined, undefined]);
  });

  it("are there for every density, which the browser asks for by name", () => {
    const files = readdirSync("src/assets/source", { recursive: true, encoding: "utf8" });
    const names = files.flatMap((file) => (/^[^@]+\.png$/.test(file) ? [file.slice(0, -4)] : []));
    const absent = names.flatMap((name) =>
      [`${name}@2x.png`, `${name}@3x.png`].filter((file) => !files.includes(file)),
    );
    expect(names.length).toBeGreaterThanOrEqual(180);
    expect(absent).toEqual([]);
  });
});
