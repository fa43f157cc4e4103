import { animatedProps, drive } from "./animated";
import { host, isIos } from "./host";
import { isGone, isKeyboardBar, isLayer, isText, type Keys, type Node, painted, type Rect, textOf } from "./node";

type Tell = (instance: unknown, event: string, detail: object) => void;
type Measured = (...rect: number[]) => void;

export const SIZE = { width: host.screen.width, height: host.screen.height, scale: 2.6, fontScale: 1 };
const NOWHERE: Rect = { x: 0, y: 0, width: 0, height: 0 };

/** What the app draws, and what the system lays over it. */
let drawn: Node[] = [];
let app: Node[] = [];
let dialogs: Node[] = [];
function redraw(): void {
  drawn = [...app, ...dialogs];
  isLaidOut = false;
}
export function setDialogs(nodes: Node[]): void {
  dialogs = nodes;
  redraw();
}
let tellToolkit: Tell = () => undefined;
export const tell = ({ instance }: Node, event: string, detail: object = {}) => tellToolkit(instance, event, detail);

let isLaidOut = false;
let keys: Keys = { height: 0 };
export function setKeys(next: Keys): void {
  keys = next;
  isLaidOut = false;
}
/** By tag. The toolkit may ask with a view's older state. */
const latest = new Map<number, Node>();
const scrolled = new Map<number, { x: number; y: number }>();

/** What is drawn, with the place of each view. */
export function screen(): Node[] {
  if (isLaidOut) return drawn;
  isLaidOut = true;
  latest.clear();
  for (const node of everything(drawn)) {
    latest.set(node.tag, node);
    node.scroll = scrolled.get(node.tag);
  }
  for (const [tag, props] of animatedProps()) {
    const node = latest.get(tag);
    const isNew = Object.entries(props).some(
      ([name, value]) => JSON.stringify(node?.props[name]) !== JSON.stringify(value),
    );
    if (node && isNew) node.props = { ...node.props, ...props };
  }
  host.layOut(drawn, keys);
  return drawn;
}

export function current({ tag }: Node): Node | undefined {
  screen();
  return latest.get(tag);
}

const boxOf = (node: Node): Rect => current(node)?.box ?? NOWHERE;
const placeOf = (node: Node): Rect => current(node)?.place ?? NOWHERE;
/** The systems count places and touches from the modal in which a view lies, wherever that stands on the screen. */
export function originOf(node: Node): Rect {
  const root = around(node).find((each) => each.view === "RNSModalScreen" || isLayer(each));
  return root ? placeOf(root) : NOWHERE;
}
function seenPlaceOf(node: Node): Rect {
  const [{ x, y, ...size }, from] = [placeOf(node), originOf(node)];
  return { x: x - from.x, y: y - from.y, ...size };
}
export const measuring = {
  measure(node: Node, answer: Measured) {
    const [{ x, y, width, height }, place] = [boxOf(node), seenPlaceOf(node)];
    answer(x, y, width, height, place.x, place.y);
  },
  measureInWindow(node: Node, answer: Measured) {
    const { x, y, width, height } = seenPlaceOf(node);
    answer(x, y, width, height);
  },
  /** As if nothing were scrolled. */
  measureLayout(node: Node, ancestor: Node, _fail: () => void, answer: Measured) {
    const { width, height } = boxOf(node);
    const parents = around(node);
    const between = parents.slice(
      0,
      parents.findIndex(({ tag }) => tag === ancestor.tag),
    );
    const boxes = [node, ...between].map(boxOf);
    const sum = (axis: "x" | "y") => boxes.reduce((total, box) => total + box[axis], 0);
    answer(sum("x"), sum("y"), width, height);
  },
  getBoundingClientRect(node: Node) {
    const { x, y, width, height } = placeOf(node);
    return [x, y, width, height];
  },
};

/** Android measures in single precision. The window's size is the only one that React Native computes itself. */
const measured = (value: number) => (isIos ? value : Math.fround(value));

const told = new Map<number, string>();
/** Whether this is news about the view. */
function isNews(node: Node, what: object): boolean {
  const text = JSON.stringify(what);
  if (told.get(node.tag) === text) return false;
  told.set(node.tag, text);
  return true;
}

const { top, bottom } = host.screen;
const insets = { top, right: 0, bottom, left: 0 };

const hearers = new Set<() => void>();
/** Runs each time when something new stands on the screen. */
export const onDrawn = (run: () => void) => void hearers.add(run);

/** Views that ask for it hear of their layout, and of each change. */
function reportLayouts(): void {
  screen();
  for (const node of [...latest.values()]) {
    const { x, y, width, height } = node.box ?? NOWHERE;
    const layout = { x, y, width, height };
    if (node.view === "RNCSafeAreaProvider") {
      if (isNews(node, layout)) tell(node, "topInsetsChange", { insets, frame: layout });
    } else if (node.props.onLayout && isNews(node, layout)) tell(node, "topLayout", { layout });
  }
  for (const run of hearers) run();
}

interface Source {
  uri?: string;
}
const loaded = new Map<number, string>();
/** Pictures come at once. */
onDrawn(() => {
  for (const node of [...latest.values()]) {
    if (!/Image/.test(node.view)) continue;
    const uri = [node.props.source as Source | Source[] | undefined].flat()[0]?.uri;
    if (!uri || loaded.get(node.tag) === uri) continue;
    loaded.set(node.tag, uri);
    const source = { url: uri, uri, width: 840, height: 560, mediaType: null };
    const events = /Expo/.test(node.view) ? ["LoadStart", "Load", "Display"] : ["LoadStart", "Load", "LoadEnd"];
    for (const event of events) tell(node, `top${event}`, { cacheType: "none", source });
  }
});

export const keyboardHeight = (): number => keys.height;

/** How much of the screen the keyboard takes from below, with the bar that belongs to it. */
export function coveredByKeyboard(): number {
  if (keys.height === 0) return 0;
  const bar = [...views()].find((node) => isKeyboardBar(node) && node.props.nativeID === keys.barId);
  return keys.height + (bar?.box?.height ?? 0);
}

/** What of a scroll view lies under the keyboard and can be scrolled out from there, which only iOS offers. */
export const hiddenEnd = ({ props, place = NOWHERE }: Node): number =>
  isIos && props.automaticallyAdjustKeyboardInsets
    ? Math.max(0, place.y + place.height - (SIZE.height - coveredByKeyboard()))
    : 0;

const DRAG = ["ScrollBeginDrag", "Scroll", "ScrollEndDrag"];

/** In front of the content iOS has the view that refreshes it. */
const contentOf = (view: Node): Node | undefined => view.children.at(-1);

/** Scrolls a view as far as its content goes. Tells whether it has moved. */
function move(node: Node, to: { x: number; y: number }): boolean {
  const view = current(node);
  if (!view) return false;
  const [{ width, height }, content] = [view.box ?? NOWHERE, contentOf(view)?.box ?? NOWHERE];
  const within = (value: number, most: number) => Math.max(0, Math.min(value, most));
  const offset = { x: within(to.x, content.width - width), y: within(to.y, content.height - height + hiddenEnd(view)) };
  const before = scrolled.get(node.tag) ?? { x: 0, y: 0 };
  if (before.x === offset.x && before.y === offset.y) return false;
  scrolled.set(node.tag, offset);
  isLaidOut = false;
  return true;
}

function reportScroll(node: Node, events: string[]): void {
  const view = current(node);
  if (!view) return;
  const [{ width, height }, content] = [view.box ?? NOWHERE, contentOf(view)?.box ?? NOWHERE];
  const detail = {
    contentOffset: scrolled.get(node.tag),
    contentSize: { width: content.width, height: content.height },
    layoutMeasurement: { width: measured(width), height: measured(height) },
    contentInset: { top: 0, left: 0, right: 0, bottom: 0 },
    zoomScale: 1,
  };
  drive(node.tag, "onScroll", detail);
  for (const event of events) tell(view, `top${event}`, detail);
}

/** Scrolls a view, and reports it as a finger's scrolling. */
export function scrollTo(node: Node, to: { x: number; y: number }, events = DRAG): boolean {
  const hasMoved = move(node, to);
  if (hasMoved) reportScroll(node, events);
  return hasMoved;
}
/** What was scrolled further than its content goes by now comes back. */
onDrawn(() => {
  for (const [tag, offset] of [...scrolled]) {
    const view = latest.get(tag);
    if (view) scrollTo(view, offset, ["Scroll"]);
  }
});

interface Kept {
  minIndexForVisible: number;
  autoscrollToTopThreshold?: number;
}
/** Makes a change to what is drawn. A list that asks for it keeps what is seen in its place, whatever comes before it. */
function drawAnew(change: () => void): void {
  const kept = [...latest.values()].flatMap((view) => {
    const rules = view.props.maintainVisibleContentPosition as Kept | null | undefined;
    if (!rules) return [];
    const { y } = scrolled.get(view.tag) ?? NOWHERE;
    const rows = contentOf(view)?.children.slice(rules.minIndexForVisible) ?? [];
    const row = rows.find(({ box = NOWHERE }) => box.y + box.height > y) ?? rows.at(-1);
    return row ? [{ view, row, y, top: boxOf(row).y, near: rules.autoscrollToTopThreshold ?? -1 }] : [];
  });
  change();
  for (const { view, row, y, top, near } of kept) {
    const moved = current(row) ? boxOf(row).y - top : 0;
    if (moved !== 0 && move(view, { x: 0, y: y <= near ? 0 : y + moved }))
      setTimeout(reportScroll, 0, view, ["Scroll"]);
  }
}

type Command = (node: Node, ...args: never[]) => void;
const commands: Record<string, Command> = {
  scrollTo: (node, x: number, y: number) => void scrollTo(node, { x, y }, ["Scroll"]),
  scrollToEnd: (node) => void scrollTo(node, { x: Infinity, y: Infinity }, ["Scroll"]),
};
/** What the toolkit can ask of a native view. */
export const addCommands = (more: Record<string, Command>) => Object.assign(commands, more);

let isTouchKept = false;
let touched: Node | undefined;
/** The view that has taken the touch. */
export const touchedView = () => touched;
/** Whether the app has told the system to leave this touch to it, which no view that scrolls then takes. */
export const keepsTouch = () => isTouchKept;

const operations = {
  createNode: (tag: number, view: string, _root: number, props: Node["props"] | null, instance: unknown): Node => ({
    tag,
    view,
    props: props ?? {},
    instance,
    children: [],
  }),
  cloneNode: (node: Node): Node => ({ ...node }),
  cloneNodeWithNewChildren: (node: Node): Node => ({ ...node, children: [] }),
  cloneNodeWithNewProps: (node: Node, props: Node["props"]): Node => ({ ...node, props: { ...node.props, ...props } }),
  cloneNodeWithNewChildrenAndProps: (node: Node, props: Node["props"]): Node => ({
    ...node,
    children: [],
    props: { ...node.props, ...props },
  }),
  appendChild: (parent: Node, child: Node) => void parent.children.push(child),
  createChildSet: (): Node[] => [],
  appendChildToSet: (set: Node[], child: Node) => void set.push(child),
  completeRoot(_root: number, set: Node[]) {
    drawAnew(() => {
      app = set;
      redraw();
    });
    setTimeout(reportLayouts, 0);
  },
  registerEventHandler(handler: Tell) {
    tellToolkit = handler;
  },
  setIsJSResponder(node: Node, isResponder: boolean, isBlocking: boolean) {
    isTouchKept = isResponder && isBlocking;
    touched = isResponder ? node : undefined;
  },
  sendAccessibilityEvent(node: Node, event: string) {
    // Android gives the focus of its reader only to what says that it is accessible.
    if (event === "focus" && (isIos || current(node)?.props.accessible))
      host.calls.push(["Reader.focus", textOf(node)]);
  },
  dispatchCommand: (node: Node, name: string, args: never[]) => commands[name]?.(node, ...args),
  ...measuring,
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_getCurrentEventPriority: () => 32,
};

/** The renderer under React Native. */
export const renderer = new Proxy(operations, {
  get: (target, name) => Reflect.get(target, name) ?? (() => undefined),
});

function* everything(nodes: Node[]): Generator<Node> {
  for (const node of nodes) {
    yield node;
    yield* everything(node.children);
  }
}

/** The views one after the other, what covers others first: the last screen of a stack, and layers over the app. */
export function* views(nodes = screen()): Generator<Node> {
  const layers = [...everything(nodes)].filter(isLayer).toReversed();
  for (const node of [...layers, ...nodes]) yield* within(node);
}
function* within(node: Node): Generator<Node> {
  if (isGone(node)) return;
  yield node;
  const children = node.view.startsWith("RNSScreenStack") ? painted(node).toReversed() : node.children;
  for (const child of children) if (!isLayer(child)) yield* within(child);
}

const isNamed = (name: string) => (node: Node) =>
  node.props.accessibilityLabel === name || (isText(node) && textOf(node).includes(name));

export function* named(name: string): Generator<Node> {
  const fits = isNamed(name);
  for (const view of views()) if (fits(view)) yield view;
}

/** The first view of this text or name, or with these properties. */
function find(what: string | Node["props"]): Node | undefined {
  const fits =
    typeof what === "string"
      ? isNamed(what)
      : ({ props }: Node) => Object.entries(what).every(([name, value]) => props[name] === value);
  for (const view of views()) if (fits(view)) return view;
  return undefined;
}
export const shows = (what: string | Node["props"]): boolean => find(what) !== undefined;

export function whereIs(what: string | Node["props"]): Rect {
  const view = find(what);
  if (!view) throw new Error(`${JSON.stringify(what)} isn't there`);
  return placeOf(view);
}

/** The views around this one, the nearest first. */
export function around(node: Node): Node[] {
  const path = (nodes: Node[]): Node[] | undefined => {
    for (const each of nodes) {
      if (each.tag === node.tag) return [];
      const found = path(each.children);
      if (found) return [...found, each];
    }
    return undefined;
  };
  return path(screen()) ?? [];
}

/** Swipes the screen in front away, if iOS lets one do it: that of a stack inside of it first. */
export function swipeBack(): void {
  const find = (nodes: Iterable<Node>, fits: (node: Node) => boolean) => [...nodes].find(fits);
  const front = find(
    views(),
    ({ view, props }) => /^RNS(Modal)?Screen$/.test(view) && Boolean(props.stackPresentation),
  );
  if (!front) return;
  const inner = find(within(front), ({ view, children }) => view.startsWith("RNSScreenStack") && children.length > 1);
  const swiped = inner?.children.at(-1) ?? front;
  const { gestureEnabled, stackPresentation } = swiped.props;
  if (gestureEnabled === false || /transparent|fullScreen/i.test(String(stackPresentation))) return;
  tell(swiped, "topDismissed", { dismissCount: 1 });
}
