import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  Overflow,
  PositionType,
  Wrap,
  type Node as YogaNode,
} from "yoga-layout/load";
import { isScroll, type Node } from "../system/node";

const EDGES = {
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  "": Edge.All,
};
const ALIGN = {
  auto: Align.Auto,
  "flex-start": Align.FlexStart,
  center: Align.Center,
  "flex-end": Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  "space-between": Align.SpaceBetween,
  "space-around": Align.SpaceAround,
  "space-evenly": Align.SpaceEvenly,
};
const JUSTIFY = {
  "flex-start": Justify.FlexStart,
  center: Justify.Center,
  "flex-end": Justify.FlexEnd,
  "space-between": Justify.SpaceBetween,
  "space-around": Justify.SpaceAround,
  "space-evenly": Justify.SpaceEvenly,
};
const DIRECTION = {
  row: FlexDirection.Row,
  column: FlexDirection.Column,
  "row-reverse": FlexDirection.RowReverse,
  "column-reverse": FlexDirection.ColumnReverse,
};
const WRAP = { wrap: Wrap.Wrap, nowrap: Wrap.NoWrap, "wrap-reverse": Wrap.WrapReverse };
const POSITION = { absolute: PositionType.Absolute, relative: PositionType.Relative, static: PositionType.Static };
const DISPLAY = { none: Display.None, flex: Display.Flex, contents: Display.Contents };
const OVERFLOW = { hidden: Overflow.Hidden, scroll: Overflow.Scroll, visible: Overflow.Visible };

type Length = number | `${number}%`;
function lengthOf(value: unknown): Length | undefined {
  if (typeof value === "number") return Number.isNaN(value) ? undefined : value;
  if (typeof value !== "string" || !/^-?[\d.]+(px|%)?$/.test(value)) return undefined;
  return value.endsWith("%") ? (value as `${number}%`) : Number.parseFloat(value);
}
const lengthOrAuto = (value: unknown) => (value === "auto" ? value : lengthOf(value));

/** Gives the style of a view to the layout engine. */
export function setStyle(yoga: YogaNode, node: Node): void {
  const { props } = node;
  const set = <Value>(name: string, read: (value: unknown) => Value | undefined, give: (value: Value) => void) => {
    const value = props[name] == null ? undefined : read(props[name]);
    if (value !== undefined) give(value);
  };
  const length = (name: string, give: (value: Length) => void) => set(name, lengthOf, give);
  const number = (name: string, give: (value: number) => void) =>
    set(name, (value) => (Number.isFinite(Number(value)) ? Number(value) : undefined), give);
  const word = <Value>(name: string, words: Record<string, Value>, give: (value: Value) => void) =>
    set(name, (value) => words[String(value)], give);

  set("width", lengthOrAuto, (value) => yoga.setWidth(value));
  set("height", lengthOrAuto, (value) => yoga.setHeight(value));
  length("minWidth", (value) => yoga.setMinWidth(value));
  length("minHeight", (value) => yoga.setMinHeight(value));
  length("maxWidth", (value) => yoga.setMaxWidth(value));
  length("maxHeight", (value) => yoga.setMaxHeight(value));
  for (const [name, edge] of Object.entries(EDGES)) {
    set(`margin${name}`, lengthOrAuto, (value) => yoga.setMargin(edge, value));
    length(`padding${name}`, (value) => yoga.setPadding(edge, value));
    number(`border${name}Width`, (value) => yoga.setBorder(edge, value));
    length(name === "" ? "inset" : name.toLowerCase(), (value) => yoga.setPosition(edge, value));
  }
  number("flex", (value) => yoga.setFlex(value));
  number("flexGrow", (value) => yoga.setFlexGrow(value));
  number("flexShrink", (value) => yoga.setFlexShrink(value));
  set("flexBasis", lengthOrAuto, (value) => yoga.setFlexBasis(value));
  number("aspectRatio", (value) => yoga.setAspectRatio(value));
  length("gap", (value) => yoga.setGap(Gutter.All, value));
  length("rowGap", (value) => yoga.setGap(Gutter.Row, value));
  length("columnGap", (value) => yoga.setGap(Gutter.Column, value));
  word("flexDirection", DIRECTION, (value) => yoga.setFlexDirection(value));
  word("flexWrap", WRAP, (value) => yoga.setFlexWrap(value));
  word("alignItems", ALIGN, (value) => yoga.setAlignItems(value));
  word("alignSelf", ALIGN, (value) => yoga.setAlignSelf(value));
  word("alignContent", ALIGN, (value) => yoga.setAlignContent(value));
  word("justifyContent", JUSTIFY, (value) => yoga.setJustifyContent(value));
  word("position", POSITION, (value) => yoga.setPositionType(value));
  word("display", DISPLAY, (value) => yoga.setDisplay(value));
  word("overflow", OVERFLOW, (value) => yoga.setOverflow(value));
  if (isScroll(node)) yoga.setOverflow(Overflow.Scroll);
}
