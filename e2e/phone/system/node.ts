/** A place on the screen, in points. */
export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A native view. Laid out, it also has a place. */
export interface Node {
  tag: number;
  view: string;
  props: Record<string, unknown>;
  /** What the toolkit knows the view by. */
  instance: unknown;
  children: Node[];
  /** Its place in its parent, before transforms. */
  box?: Rect;
  /** For a text: where in the box its lines stand. */
  inner?: Rect;
  /** What it covers of the screen. */
  place?: Rect;
  /** How far its content is scrolled. */
  scroll?: { x: number; y: number };
}

export interface ScreenSize {
  width: number;
  height: number;
  /** What the system's bars take. */
  top: number;
  bottom: number;
}

export const isText = ({ view }: Node) => view === "RCTText";
export const isField = ({ view }: Node) => /TextInput/.test(view);
export const isSwitch = ({ view }: Node) => /Switch$/.test(view);
export const isScroll = ({ view }: Node) => /ScrollView$/.test(view);
/** Upside down, as inverted lists are. */
export const isTurned = ({ props }: Node) =>
  Array.isArray(props.transform) && props.transform.some(({ scale = 1, scaleY = scale }) => scaleY < 0);
export const isKeyboardBar = ({ view }: Node) => /InputAccessoryView$/.test(view);
/** Lies over the whole app, wherever it stands in the tree. */
export const isLayer = (node: Node) => /ModalHostView$|FullWindowOverlay$/.test(node.view) || isKeyboardBar(node);

export const textOf = ({ view, props, children }: Node): string =>
  view === "RCTRawText" ? String(props.text ?? "") : children.map(textOf).join("");

/** Not on the screen, with all that is in it: the toolkit keeps the screens behind an opened tab, for example. */
export const isGone = ({ props }: Node) => props.display === "none" || props.activityState === 0;

function order({ view, props }: Node): number {
  // iOS keeps its modals above all other screens of a stack, also above those that have opened since.
  if (view === "RNSModalScreen") return 1;
  return typeof props.zIndex === "number" && props.position !== "static" ? props.zIndex : 0;
}

/** The children as they are painted: the last lies on top. */
export const painted = ({ children }: Node): Node[] =>
  children.some(order) ? children.toSorted((one, other) => order(one) - order(other)) : children;

export interface Keys {
  height: number;
  /** The bar that belongs to the field with the focus. */
  barId?: unknown;
}
