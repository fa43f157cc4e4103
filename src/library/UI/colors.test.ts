import { colors, parseColor } from "./colors";
import { getRgb } from "./LinearGradient";

test.each([
  ["#1A2329", "26,35,41"],
  ["  rgb( 10, 20 ,30 ) ", "10,20,30"],
  ["RGB(1,2,3)", "1,2,3"],
  ["#123", "0,0,0"],
  ["rgba(1,2,3,0.5)", "0,0,0"],
  ["rgb(1.5,2,3)", "0,0,0"],
  ["red", "0,0,0"],
])("%s", (text, expected) => {
  expect(Object.values(parseColor(text)).join()).toBe(expected);
});

test("a colour becomes translucent", () => {
  expect(colors("#1A2329").appendAlpha(0.7)).toBe("rgba(26,35,41,0.7)");
});

test.each([
  ["#fff0", "rgb(255,255,255)", 0],
  ["#0f0", "rgb(0,255,0)", 1],
  ["#2d4b7f", "rgb(45,75,127)", 1],
  ["#00000080", "rgb(0,0,0)", 0.5],
  ["rgb(123, 226, 166)", "rgb(123,226,166)", 1],
  ["rgba(0,0,0, 0.1)", "rgb(0,0,0)", 0.1],
  ["white", "white", 1],
])("a gradient takes %s apart", (text, rgb, alpha) => {
  const shade = getRgb(text);
  expect(shade.rgb).toBe(rgb);
  expect(shade.alpha).toBeCloseTo(alpha, 2);
});
