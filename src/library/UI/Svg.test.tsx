import { render } from "@testing-library/react";
import { IconsSVG, Svg } from "./Svg";

const draw = (element: React.ReactElement) => {
  const canvas = render(element).container.querySelector("svg");
  return { canvas, path: canvas?.querySelector("path") };
};

it.each([
  ["IC_TRANSFER", 24, 24],
  ["IC_ARROW_RIGHT", 8, 14],
  ["IC_REFRESH", 20, 20],
  ["IC_CALENDAR", 20, 20],
  ["IC_EXCLAMATION", 14, 14],
] as const)("%s stands in a box of %i × %i", (name, width, height) => {
  const { canvas } = draw(<Svg source={IconsSVG[name]} />);
  expect(canvas?.getAttribute("viewBox")).toBe(`0 0 ${width} ${height}`);
  expect([canvas?.getAttribute("width"), canvas?.getAttribute("height")]).toEqual([`${width}`, `${height}`]);
});

it("takes the size of its style and keeps its own colour", () => {
  const { canvas, path } = draw(<Svg source={IconsSVG.IC_REFRESH} style={[{ width: 40 }, { height: 30 }]} />);
  expect([canvas?.getAttribute("width"), canvas?.getAttribute("height")]).toEqual(["40", "30"]);
  expect(canvas?.getAttribute("viewBox")).toBe("0 0 20 20");
  expect(path?.getAttribute("fill")).toBe("#2D4B7F");
  expect(draw(<IconsSVG.IC_REFRESH fill="red" />).path?.getAttribute("fill")).toBe("#2D4B7F");
});
