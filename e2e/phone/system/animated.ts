/**
 * Values that a native view drives and others follow, such as a header that shrinks while a list scrolls: no script runs
 * in between. Animations in time stay at their beginning.
 */
type Props = Record<string, unknown>;
interface Step {
  property: string;
  nodeTag?: number;
  value?: unknown;
}
/** As React Native's own module takes them. */
interface Config {
  type: string;
  value?: number;
  inputRange?: number[];
  outputRange?: number[];
  /** Not said of plain numbers. */
  outputType?: string | null;
  extrapolateLeft?: string;
  extrapolateRight?: string;
  transforms?: Step[];
  style?: Record<string, number>;
  props?: Record<string, number>;
}
interface Source {
  view: number;
  event: string;
  path: string[];
  value: number;
}

const nodes = new Map<number, Config>();
const parents = new Map<number, number>();
const followers = new Map<number, number>();
let sources: Source[] = [];

function interpolate(x: number, { inputRange = [], outputRange = [], ...config }: Config): number {
  const last = inputRange.length - 1;
  const found = inputRange.findIndex((edge) => x < edge);
  const end = found < 0 ? last : Math.max(1, found);
  const [from, to] = [inputRange[end - 1], inputRange[end]];
  if (config.outputType) return outputRange[x < to ? end - 1 : end];
  const isOutside = x < inputRange[0] ? config.extrapolateLeft : x > inputRange[last] ? config.extrapolateRight : "";
  const within = isOutside === "clamp" ? Math.max(inputRange[0], Math.min(x, inputRange[last])) : x;
  return outputRange[end - 1] + ((within - from) / (to - from)) * (outputRange[end] - outputRange[end - 1]);
}

function read(tag: number): unknown {
  const node = nodes.get(tag);
  if (!node) return undefined;
  const all = (given: Record<string, number> = {}) =>
    Object.fromEntries(Object.entries(given).map(([name, from]) => [name, read(from)]));
  if (node.type === "interpolation") return interpolate(Number(read(parents.get(tag) ?? 0)), node);
  if (node.type === "transform")
    return (node.transforms ?? []).map(({ property, nodeTag, value }) => ({
      [property]: nodeTag === undefined ? value : read(nodeTag),
    }));
  if (node.type === "style") return all(node.style);
  if (node.type === "props") {
    const { style, ...rest } = all(node.props);
    return { ...rest, ...(style as Props) };
  }
  return node.value;
}

/** What the animated views have by now, by their tags. */
export const animatedProps = (): [view: number, props: Props][] =>
  [...followers].map(([node, view]) => [view, read(node) as Props]);

/** A view reports an event, which others may follow. */
export function drive(view: number, event: string, detail: object): void {
  for (const { path, value, ...source } of sources) {
    const node = source.view === view && source.event === event ? nodes.get(value) : undefined;
    const next = path.reduce<unknown>((part, name) => Reflect.get(Object(part), name), detail);
    if (node) node.value = Number(next);
  }
}

export const animatedModule = {
  createAnimatedNode: (tag: number, config: Config) => void nodes.set(tag, { ...config }),
  setAnimatedNodeValue(tag: number, value: number) {
    const node = nodes.get(tag);
    if (node) node.value = value;
  },
  dropAnimatedNode: (tag: number) => void nodes.delete(tag),
  connectAnimatedNodes: (parent: number, child: number) => void parents.set(child, parent),
  connectAnimatedNodeToView: (node: number, view: number) => void followers.set(node, view),
  disconnectAnimatedNodeFromView: (node: number) => void followers.delete(node),
  addAnimatedEventToView(
    view: number,
    event: string,
    { nativeEventPath: path, animatedValueTag: value }: { nativeEventPath: string[]; animatedValueTag: number },
  ) {
    sources.push({ view, event, path, value });
  },
  removeAnimatedEventFromView(view: number, event: string, value: number) {
    sources = sources.filter((source) => source.view !== view || source.event !== event || source.value !== value);
  },
};
