import { transformOf } from "./layout";
import { breakText } from "./layout/text";
import { hit, layersFromTop, middle } from "./system/hit";
import {
  isField,
  isGone,
  isKeyboardBar,
  isLayer,
  isScroll,
  isSwitch,
  isText,
  type Node,
  type Rect,
  type ScreenSize,
  textOf,
} from "./system/node";

export interface Shown {
  nodes: Node[];
  model: ScreenSize;
  /** What the keyboard covers, from below. */
  keyboard: number;
  isIos: boolean;
}

/** Half a pixel, and the shadow of a button. */
const SLACK = 4;

/** The height of a list in which one still finds something. */
const LEAST_LIST = 60;

const canBePressed = ({ props }: Node) => Boolean(props.accessible && props.onClick);
/** By its `aria-label` no view is named: some of React Native's components turn it into the other one, some don't. */
const nameOf = ({ props, children }: Node): string =>
  String(props.accessibilityLabel ?? "") || children.map(inner).join(" ").trim();
const inner = (node: Node): string => (isText(node) ? textOf(node) : nameOf(node));

/** Whether something around it has more to show in this direction. */
function scrolls(around: Node[], axis: "x" | "y", direction: 1 | -1): boolean {
  const side = axis === "x" ? "width" : "height";
  return around.filter(isScroll).some((view) => {
    const { scroll, box, children } = view;
    const most = (children.at(-1)?.box?.[side] ?? 0) - (box?.[side] ?? 0);
    const offset = scroll?.[axis] ?? 0;
    // A list that grows upwards is drawn upside down.
    const isFlipped = box && transformOf(view, box).scaleY < 0;
    return direction > 0 !== isFlipped ? offset < most - 1 : offset > 1;
  });
}

const isSideways = ({ view, props }: Node) => Boolean(props.horizontal) || /Horizontal/.test(view);

/** Android gives a swipe to the outermost view that scrolls this way, unless the inner one has asked for it. */
function losesSwipes(node: Node, around: Node[]): boolean {
  const axis = isSideways(node) ? "x" : "y";
  const canScroll = (view: Node) => scrolls([view], axis, 1) || scrolls([view], axis, -1);
  const layer = around.findIndex(isLayer);
  const rivals = around.slice(0, layer < 0 ? undefined : layer).filter(isScroll);
  return canScroll(node) && rivals.some((view) => isSideways(view) === isSideways(node) && canScroll(view));
}

const AXES = {
  x: { shares: ["width", "left", "right"], paddings: ["", "Horizontal", "Left", "Right", "Start", "End"] },
  y: { shares: ["height", "top", "bottom"], paddings: ["", "Vertical", "Top", "Bottom"] },
};

/** Phones count the per cent of an absolute view without the padding around it, browsers with it. */
function isMisplaced({ props }: Node, parent?: Node): boolean {
  if (props.position !== "absolute" || !parent) return false;
  return Object.values(AXES).some(
    ({ shares, paddings }) =>
      shares.some((name) => /[1-9].*%$/.test(String(props[name]))) &&
      paddings.some((side) => Number.parseFloat(String(parent.props[`padding${side}`] ?? 0)) > 0),
  );
}

/** What of a screen can't be used, or can't be used by everybody. Of a list that goes on, only what is seen of it. */
export function findFaults({ nodes, model, keyboard, isIos }: Shown): string[] {
  const found: string[] = [];
  const fromTop = layersFromTop(nodes);

  function checkPlace(node: Node, place: Rect, around: Node[]): void {
    const name = nameOf(node) || String(node.props.placeholder ?? node.view);
    const floor = model.height - Math.max(model.bottom, isField(node) ? keyboard : 0);
    // A page that turns at a tap reaches everywhere.
    const isPage = place.height > model.height / 2;
    const below = place.y + place.height - floor;
    if (!isPage && below > SLACK && !scrolls(around, "y", 1))
      found.push(`"${name}" lies ${Math.round(below)} under what is below`);
    const above = model.top - place.y;
    if (!isPage && above > SLACK && !scrolls(around, "y", -1))
      found.push(`"${name}" lies ${Math.round(above)} under the bar above`);
    const right = place.x + place.width - model.width;
    if (right > SLACK && !scrolls(around, "x", 1)) found.push(`"${name}" lies ${Math.round(right)} beyond the edge`);
    if (place.x < -SLACK && !scrolls(around, "x", -1)) found.push(`"${name}" lies beyond the left edge`);
  }

  function check(node: Node, around: Node[]): void {
    const { place, props } = node;
    if (isGone(node) || props.accessibilityElementsHidden || props.importantForAccessibility === "no-hide-descendants")
      return;
    // It comes into sight with its field's keyboard.
    if (isKeyboardBar(node) && (place?.y ?? 0) >= model.height) return;
    const isUsed = canBePressed(node) || isField(node) || isSwitch(node);
    const target = place && (isUsed || isText(node)) ? hit(fromTop, middle(place), isIos) : undefined;
    if (place && target && (target === node || has(node, target))) {
      if (isText(node)) checkText(node, around);
      if (isUsed) {
        checkPlace(node, place, around);
        const name = nameOf(node);
        if (!name)
          found.push(
            `nothing names what is at ${Math.round(place.x)}, ${Math.round(place.y)}: "${props.placeholder ?? ""}"`,
          );
        if (!isField(node) && !props.accessibilityRole) found.push(`"${name}" has no role`);
      }
    }
    if (isMisplaced(node, around[0])) found.push(`"${nameOf(node) || node.view}" is a share of a padded view`);
    // iPhones name only what says that it is accessible, and what stands in it.
    if (isIos && props.role === "img" && ![node, ...around].some((view) => view.props.accessible))
      found.push(`nobody hears that there is "${nameOf(node)}"`);
    if (isScroll(node) && place && place.height < LEAST_LIST && !props.horizontal && scrolls([node], "y", 1))
      found.push(`"${inner(node)}" has no more than ${Math.round(place.height)} to scroll in`);
    if (!isIos && isScroll(node) && !node.props.nestedScrollEnabled && losesSwipes(node, around))
      found.push(`"${inner(node)}" can't be scrolled: what scrolls around it takes each swipe`);
    for (const child of node.children) check(child, [node, ...around]);
  }

  function checkText(node: Node, around: Node[]): void {
    if (!isIos && node.props.lineHeight == null && node.props.includeFontPadding !== false)
      found.push(`"${textOf(node)}" is higher on Android than on iOS`);
    const { y = 0, height: whole = 0 } = node.place ?? {};
    const below = y + whole - (model.height - model.bottom);
    if (y + SLACK < model.top && !scrolls(around, "y", -1)) found.push(`"${textOf(node)}" lies under the bar above`);
    if (below > SLACK && !scrolls(around, "y", 1)) found.push(`"${textOf(node)}" lies under the bar below`);
    const { isCut, height } = breakText(node, node.inner?.width ?? 0);
    const text = textOf(node);
    // A line of many facts may end early; the name of a button may not, nor may a price.
    const isLabel = around.some((view) => canBePressed(view) && inner(view) === text);
    if (isCut && (isLabel || text.endsWith("₽") || !node.props.numberOfLines)) found.push(`"${text}" is cut`);
    else if (height > (node.inner?.height ?? 0) + SLACK) found.push(`"${text}" is higher than its place`);
  }

  for (const node of nodes) check(node, []);
  return [...new Set(found)];
}

const has = (node: Node, other: Node): boolean => node.children.some((child) => child === other || has(child, other));
