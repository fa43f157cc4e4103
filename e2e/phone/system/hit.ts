import { isField, isGone, isLayer, isScroll, type Node, painted, type Rect } from "./node";

export interface Point {
  x: number;
  y: number;
}
export const middle = ({ x, y, width, height }: Rect): Point => ({ x: x + width / 2, y: y + height / 2 });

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

export const isClipping = (node: Node) =>
  isScroll(node) || /^RNS(Modal)?Screen$/.test(node.view) || /hidden|scroll/.test(String(node.props.overflow));

function within(node: Node, point: Point, isIos: boolean): Node | undefined {
  const { pointerEvents = "auto", opacity } = node.props;
  // iOS keeps it in single precision, in which 0.01 is less than that.
  const isTransparent = isIos && typeof opacity === "number" && Math.fround(opacity) < 0.01;
  if (isGone(node) || isTransparent || pointerEvents === "none") return undefined;
  const isInside = holds(node, point);
  if (!isInside && isClipping(node)) return undefined;
  if (pointerEvents !== "box-only" && !isField(node)) {
    for (const child of painted(node).toReversed()) {
      const found = isLayer(child) ? undefined : within(child, point, isIos);
      if (found) return found;
    }
  }
  // The layer that iOS puts over all windows lets through what isn't for its content.
  return isInside && pointerEvents !== "box-none" && !/FullWindowOverlay/.test(node.view) ? node : undefined;
}

function* layers(nodes: Node[]): Generator<Node> {
  for (const node of nodes) {
    if (isGone(node)) continue;
    if (isLayer(node)) yield node;
    yield* layers(node.children);
  }
}

/** What stands on the screen, from the top layer down. Whoever asks for many points looks it up once. */
export const layersFromTop = (nodes: Node[]): Node[] => [...nodes, ...layers(nodes)].toReversed();

/** The view that gets a touch at this point, as both systems look for it. */
export function hit(fromTop: Node[], point: Point, isIos: boolean): Node | undefined {
  for (const top of fromTop) {
    const found = within(top, point, isIos);
    if (found) return found;
  }
  return undefined;
}
