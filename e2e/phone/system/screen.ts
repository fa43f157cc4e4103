export interface Node {
  tag: number;
  view: string;
  props: Record<string, unknown>;
  /** What the toolkit knows the view by. */
  instance: unknown;
  children: Node[];
}

type Tell = (instance: unknown, event: string, detail: object) => void;
type Measured = (...rect: number[]) => void;

export const SIZE = { width: 412, height: 892, scale: 2.6, fontScale: 1 };

let drawn: Node[] = [];
let tell: Tell = () => undefined;

/** Nothing is laid out here: every view is as wide as the screen, 100 points high and at its top. */
const LAYOUT = { x: 0, y: 0, width: SIZE.width, height: 100 };
const measure = (_node: Node, answer: Measured) => answer(0, 0, LAYOUT.width, LAYOUT.height, 0, 0);
export const measuring = { measure, measureInWindow: measure };
const measured = new Set<number>();

/** Views that ask for it hear of their layout once they are there. */
function reportLayouts(): void {
  for (const { tag, props, instance } of views(drawn)) {
    if (!props.onLayout || measured.has(tag)) continue;
    measured.add(tag);
    tell(instance, "topLayout", { layout: LAYOUT });
  }
}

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
    drawn = set;
    setTimeout(reportLayouts, 0);
  },
  registerEventHandler(handler: Tell) {
    tell = handler;
  },
  ...measuring,
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_getCurrentEventPriority: () => 32,
};

/** The renderer under React Native: it keeps the tree of native views in place of drawing it. */
export const renderer = new Proxy(operations, {
  get: (target, name) => Reflect.get(target, name) ?? (() => undefined),
});

/** The views from the front to the back: of a stack's screens, the last one covers the others. */
function* views(nodes: Node[]): Generator<Node> {
  for (const node of nodes) {
    yield node;
    yield* views(node.view.startsWith("RNSScreenStack") ? node.children.toReversed() : node.children);
  }
}

function find(fits: (node: Node) => boolean): Node | undefined {
  for (const view of views(drawn)) if (fits(view)) return view;
  return undefined;
}

const textOf = ({ view, props, children }: Node): string =>
  view === "RCTRawText" ? String(props.text) : children.map(textOf).join("");

const isNamed = (name: string) => (node: Node) =>
  node.props.accessibilityLabel === name || (node.view === "RCTText" && textOf(node).includes(name));

/** Whether there is a view of this text or name, or one with these properties. */
export const shows = (what: string | Node["props"]): boolean =>
  find(
    typeof what === "string"
      ? isNamed(what)
      : ({ props }) => Object.entries(what).every(([name, value]) => props[name] === value),
  ) !== undefined;

const isDisabled = ({ props }: Node) =>
  Boolean((props.accessibilityState as { disabled?: boolean } | undefined)?.disabled);

/** A finger that comes down on the first view of this text or name, and leaves it. Nobody touches a button that is off. */
export function touch(name: string): boolean {
  const view = find(isNamed(name));
  if (!view || find((node) => isDisabled(node) && [...views([node])].includes(view))) return false;
  const at = { pageX: 9, pageY: 9, locationX: 9, locationY: 9 };
  const finger = { identifier: 0, target: view.tag, timestamp: Date.now(), ...at };
  tell(view.instance, "topTouchStart", { ...finger, touches: [finger], changedTouches: [finger] });
  tell(view.instance, "topTouchEnd", { ...finger, touches: [], changedTouches: [finger] });
  return true;
}

/** Swipes the screen in front away, as iOS lets one do it: that of a stack inside of it first. */
export function swipeBack(): void {
  const front = find(({ view, props }) => /^RNS(Modal)?Screen$/.test(view) && Boolean(props.stackPresentation));
  const inner = [...views(front?.children ?? [])].find(
    ({ view, children }) => view.startsWith("RNSScreenStack") && children.length > 1,
  );
  const screen = inner?.children.at(-1) ?? front;
  tell(screen?.instance, "topDismissed", { dismissCount: 1 });
}
