import { host } from "./host";
import { focus } from "./keyboard";
import { isField, isGone, isLayer, isScroll, type Node, painted, type Rect, textOf } from "./node";
import { around, coveredByKeyboard, current, hiddenEnd, named, screen, scrollTo, tell, views } from "./screen";

interface Point {
  x: number;
  y: number;
}
const middle = ({ x, y, width, height }: Rect): Point => ({ x: x + width / 2, y: y + height / 2 });

interface Slop {
  top?: number;
  right?: number;
  bottom?: number;
  left?: number;
}
/** The side of a view that takes touches, which may be larger than what is seen of it. */
function holds({ place, props }: Node, { x, y }: Point): boolean {
  if (!place) return false;
  const slop = props.hitSlop as Slop | number | undefined;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === "number" ? { top: slop, right: slop, bottom: slop, left: slop } : (slop ?? {});
  return (
    x >= place.x - left &&
    x < place.x + place.width + right &&
    y >= place.y - top &&
    y < place.y + place.height + bottom
  );
}

const isClipping = (node: Node) =>
  isScroll(node) || /^RNS(Modal)?Screen$/.test(node.view) || /hidden|scroll/.test(String(node.props.overflow));

/** The view that gets a touch at this point, as both systems look for it. */
function hit(node: Node, point: Point): Node | undefined {
  const { pointerEvents = "auto", opacity } = node.props;
  const isTransparent = host.os === "ios" && typeof opacity === "number" && opacity < 0.01;
  if (isGone(node) || isTransparent || pointerEvents === "none") return undefined;
  const isInside = holds(node, point);
  if (!isInside && isClipping(node)) return undefined;
  if (pointerEvents !== "box-only" && !isField(node)) {
    for (const child of painted(node).toReversed()) {
      const found = isLayer(child) ? undefined : hit(child, point);
      if (found) return found;
    }
  }
  // The layer that iOS puts over all windows lets through what isn't for its content.
  return isInside && pointerEvents !== "box-none" && !/FullWindowOverlay/.test(node.view) ? node : undefined;
}

/** What lies on top at this point. */
export function at(point: Point): Node | "a bar of the system" | "the keyboard" | undefined {
  const { height, top, bottom } = host.screen;
  if (point.y < top || point.y >= height - bottom) return "a bar of the system";
  if (point.y >= height - coveredByKeyboard()) return "the keyboard";
  const drawn = screen();
  const layers = [...views()].filter(isLayer);
  for (const layer of [...layers, ...drawn.toReversed()]) {
    const found = hit(layer, point);
    if (found) return found;
  }
  return undefined;
}

/** Scrolls as one does who looks for something: until it stands in the middle. */
function bringIntoSight(node: Node): void {
  for (const view of around(node)) {
    if (!isScroll(view)) continue;
    const [target, whole] = [current(node)?.place, current(view)?.place];
    if (!target || !whole) return;
    const room = { ...whole, height: whole.height - hiddenEnd(view) };
    const [is, wanted] = [middle(target), middle(room)];
    const isSeen = is.x > room.x && is.x < room.x + room.width && is.y > room.y && is.y < room.y + room.height;
    const { x, y } = view.scroll ?? { x: 0, y: 0 };
    if (!isSeen) scrollTo(view, { x: x + is.x - wanted.x, y: y + is.y - wanted.y });
  }
}

const isDisabled = ({ props }: Node) =>
  Boolean((props.accessibilityState as { disabled?: boolean } | undefined)?.disabled);

const nameOf = (what: ReturnType<typeof at>) =>
  typeof what === "object" ? `${what.view} "${what.props.accessibilityLabel ?? textOf(what)}"` : (what ?? "nothing");

/**
 * A finger that comes down on the view of this text or name, and leaves it. It gets there only if nothing lies over the
 * view, and nobody touches a button that is off: then this says why it can't.
 */
export function touch(name: string): true | string {
  let reason = "it isn't there";
  for (const view of [...named(name)]) {
    if ([view, ...around(view)].some(isDisabled)) {
      reason = "it is off";
      continue;
    }
    bringIntoSight(view);
    const place = current(view)?.place;
    if (!place) continue;
    const point = middle(place);
    const target = at(point);
    if (typeof target === "object" && [target, ...around(target)].some(({ tag }) => tag === view.tag)) {
      press(target, point);
      return true;
    }
    reason = `there lies ${nameOf(target)}`;
  }
  return reason;
}

function press(target: Node, { x, y }: Point): void {
  const { x: left = 0, y: top = 0 } = target.place ?? {};
  const place = { pageX: x, pageY: y, locationX: x - left, locationY: y - top };
  const finger = { identifier: 0, target: target.tag, timestamp: Date.now(), ...place };
  tell(target, "topTouchStart", { ...finger, touches: [finger], changedTouches: [finger] });
  tell(target, "topTouchEnd", { ...finger, touches: [], changedTouches: [finger] });
  if (isField(target)) focus(target);
}
