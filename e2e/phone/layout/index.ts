import {
  Direction,
  Edge,
  Errata,
  loadYoga,
  MeasureMode,
  PositionType,
  type Yoga,
  type Node as YogaNode,
} from "yoga-layout/load";
import {
  isField,
  isKeyboardBar,
  isLayer,
  isScroll,
  isSwitch,
  isText,
  type Keys,
  type Node,
  type Rect,
  type ScreenSize,
} from "../system/node";
import { setStyle } from "./style";
import { breakText, fieldStyle } from "./text";

let engine: Yoga;
/** To be awaited before the first layout. */
export async function loadEngine(): Promise<void> {
  engine ??= await loadYoga();
}

/** How points in a view lie on the screen. */
interface Frame {
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
}
/** The systems draw it in a size of their own. */
const SWITCH = { android: { width: 47, height: 27 }, ios: { width: 51, height: 31 } };

const CARD_GAP = 10;

const SCREEN: Frame = { x: 0, y: 0, scaleX: 1, scaleY: 1 };

interface Known {
  node: Node;
  yoga: YogaNode;
}

/** Lays out what the app draws as phones do, with the toolkit's own layout engine. */
export class Layout {
  private readonly config = engine.Config.create();
  private readonly root = engine.Node.create(this.config);
  private known = new Map<number, Known>();
  private keys: Keys = { height: 0 };

  constructor(
    private readonly screen: ScreenSize,
    private readonly os: "android" | "ios",
  ) {
    this.config.setErrata(Errata.All);
    this.root.setWidth(screen.width);
    this.root.setHeight(screen.height);
  }

  /** Gives each view its place. Bars that belong to a keyboard stand on the `keys`. */
  run(nodes: Node[], keys: Keys): void {
    this.keys = keys;
    const before = this.known;
    this.known = new Map();
    const children = nodes.map((node) => this.take(node, before, this.screen.top));
    setChildren(this.root, children);
    for (const [tag, { yoga }] of before) if (!this.known.has(tag)) drop(yoga);
    this.root.calculateLayout(this.screen.width, this.screen.height, Direction.LTR);
    for (const node of nodes) this.place(node, SCREEN);
  }

  free(): void {
    for (const { yoga } of this.known.values()) drop(yoga);
    this.root.free();
    this.config.free();
  }

  /** What is as it was keeps its layout. */
  private take(node: Node, before: Map<number, Known>, top: number): YogaNode {
    const old = before.get(node.tag);
    const isSame = old?.node === node;
    const yoga = old && old.node.props === node.props ? old.yoga : this.make(node, top);
    this.known.set(node.tag, { node, yoga });
    if (old && old.yoga !== yoga) drop(old.yoga);
    if (isText(node) || isField(node)) {
      if (!isSame && old?.yoga === yoga) yoga.markDirty();
      return yoga;
    }
    const inside = this.isCard(node) ? 0 : top;
    const children = node.children.map((child) => this.take(child, before, inside));
    if (!isSame || old?.yoga !== yoga) setChildren(yoga, children);
    return yoga;
  }

  /** iOS shows a modal as a card, below the status bar. */
  private isCard({ props }: Node): boolean {
    return this.os === "ios" && props.stackPresentation === "modal";
  }

  /** `top` is what the status bar covers there. */
  private make(node: Node, top: number): YogaNode {
    const yoga = engine.Node.create(this.config);
    setStyle(yoga, node);
    const { width, height, bottom } = this.screen;
    if (this.isCard(node)) yoga.setPosition(Edge.Top, top + CARD_GAP);
    if (isLayer(node)) {
      yoga.setPositionType(PositionType.Absolute);
      yoga.setWidth(width);
      if (!isKeyboardBar(node)) yoga.setHeight(height);
    }
    if (node.view === "RNCSafeAreaView") this.keepClearOfBars(yoga, node, { top, bottom });
    if (isText(node)) yoga.setMeasureFunc((...room) => this.measureText(node.tag, ...room));
    if (isSwitch(node)) yoga.setMeasureFunc(() => SWITCH[this.os]);
    if (isField(node)) this.makeField(yoga, node);
    return yoga;
  }

  private barTop({ props }: Node, { height }: Rect): number {
    const isShown = props.nativeID !== undefined && props.nativeID === this.keys.barId;
    return isShown ? this.screen.height - this.keys.height - height : this.screen.height;
  }

  private keepClearOfBars(yoga: YogaNode, { props }: Node, bars: { top: number; bottom: number }): void {
    const modes = props.edges as Partial<Record<"top" | "bottom", "off" | "additive" | "maximum">> | undefined;
    for (const [name, edge] of [
      ["top", Edge.Top],
      ["bottom", Edge.Bottom],
    ] as const) {
      const mode = modes?.[name] ?? "additive";
      const own = Number(
        props[name === "top" ? "paddingTop" : "paddingBottom"] ?? props.paddingVertical ?? props.padding ?? 0,
      );
      if (mode !== "off") yoga.setPadding(edge, mode === "maximum" ? Math.max(own, bars[name]) : own + bars[name]);
    }
  }

  private measureText(tag: number, room: number, mode: MeasureMode, most: number, heightMode: MeasureMode) {
    const node = this.known.get(tag)?.node;
    if (!node) return { width: 0, height: 0 };
    const { width, height } = breakText(node, mode === MeasureMode.Undefined ? Infinity : room);
    return {
      width: mode === MeasureMode.Exactly ? room : Math.ceil(width * 10) / 10,
      height: within(height, most, heightMode),
    };
  }

  private makeField(yoga: YogaNode, node: Node): void {
    const { props } = node;
    if (this.os === "android" && props.padding == null) {
      // The room that Android's own theme leaves in a field.
      if ((props.paddingLeft ?? props.paddingStart ?? props.paddingHorizontal) == null) yoga.setPadding(Edge.Start, 4);
      if ((props.paddingRight ?? props.paddingEnd ?? props.paddingHorizontal) == null) yoga.setPadding(Edge.End, 4);
      if ((props.paddingTop ?? props.paddingVertical) == null) yoga.setPadding(Edge.Top, 10);
      if ((props.paddingBottom ?? props.paddingVertical) == null) yoga.setPadding(Edge.Bottom, 11);
    }
    const { lineHeight } = fieldStyle(node);
    const text = String(props.text || props.value || props.placeholder || "");
    const written = { ...node, children: [{ ...node, view: "RCTRawText", props: { text }, children: [] }] };
    yoga.setMeasureFunc((room, mode, most, heightMode) => {
      const height = props.multiline ? Math.max(lineHeight, breakText(written, room).height) : lineHeight;
      return { width: mode === MeasureMode.Undefined ? 0 : room, height: within(height, most, heightMode) };
    });
  }

  private place(node: Node, around: Frame): void {
    const yoga = this.known.get(node.tag)?.yoga;
    if (!yoga) return;
    if (!node.box || yoga.hasNewLayout()) {
      const { left, top, width, height } = yoga.getComputedLayout();
      node.box = { x: left, y: top, width, height };
      if (isText(node) || isField(node)) node.inner = innerOf(yoga, node.box);
      yoga.markLayoutSeen();
    }
    if (isLayer(node)) node.box = { ...node.box, x: 0, y: isKeyboardBar(node) ? this.barTop(node, node.box) : 0 };
    const frame = frameOf(node, node.box, isLayer(node) ? SCREEN : around);
    const width = node.box.width * frame.scaleX;
    const height = node.box.height * frame.scaleY;
    node.place = {
      x: Math.min(frame.x, frame.x + width),
      y: Math.min(frame.y, frame.y + height),
      width: Math.abs(width),
      height: Math.abs(height),
    };
    if (isText(node) || isField(node)) return;
    const { x, y } = (isScroll(node) && node.scroll) || { x: 0, y: 0 };
    const inside = { ...frame, x: frame.x - x * frame.scaleX, y: frame.y - y * frame.scaleY };
    for (const child of node.children) this.place(child, inside);
  }
}

/** Phones measure no text higher than the room that it gets. */
const within = (height: number, most: number, mode: MeasureMode) =>
  mode === MeasureMode.Undefined ? height : Math.min(height, most);

function innerOf(yoga: YogaNode, { width, height }: Rect): Rect {
  const at = (edge: Edge) => yoga.getComputedPadding(edge) + yoga.getComputedBorder(edge);
  const [x, y] = [at(Edge.Left), at(Edge.Top)];
  return { x, y, width: width - x - at(Edge.Right), height: height - y - at(Edge.Bottom) };
}

function drop(yoga: YogaNode): void {
  yoga.getParent()?.removeChild(yoga);
  while (yoga.getChildCount() > 0) yoga.removeChild(yoga.getChild(0));
  yoga.free();
}

function setChildren(parent: YogaNode, children: YogaNode[]): void {
  while (parent.getChildCount() > 0) parent.removeChild(parent.getChild(parent.getChildCount() - 1));
  for (const [index, child] of children.entries()) {
    child.getParent()?.removeChild(child);
    parent.insertChild(child, index);
  }
}

interface Transform {
  moveX: number;
  moveY: number;
  scaleX: number;
  scaleY: number;
}
const share = (value: unknown, whole: number) =>
  typeof value === "string" && value.endsWith("%")
    ? (Number.parseFloat(value) / 100) * whole
    : Number.parseFloat(String(value));

/** What moves and resizes a view. Turning one leaves its place as good as it was. */
export function transformOf({ props }: Node, { width, height }: Rect): Transform {
  const made: Transform = { moveX: 0, moveY: 0, scaleX: 1, scaleY: 1 };
  for (const step of Array.isArray(props.transform) ? props.transform : []) {
    for (const [name, value] of Object.entries<unknown>(step)) {
      if (name === "translateX") made.moveX += share(value, width) * made.scaleX;
      if (name === "translateY") made.moveY += share(value, height) * made.scaleY;
      if (name === "scaleX" || name === "scale") made.scaleX *= Number(value);
      if (name === "scaleY" || name === "scale") made.scaleY *= Number(value);
    }
  }
  return made;
}

function frameOf(node: Node, box: Rect, around: Frame): Frame {
  const { moveX, moveY, scaleX, scaleY } = transformOf(node, box);
  const x = box.x + moveX + (box.width / 2) * (1 - scaleX);
  const y = box.y + moveY + (box.height / 2) * (1 - scaleY);
  return {
    x: around.x + x * around.scaleX,
    y: around.y + y * around.scaleY,
    scaleX: around.scaleX * scaleX,
    scaleY: around.scaleY * scaleY,
  };
}
