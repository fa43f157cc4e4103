import { type NavigationContainerRef, type ParamListBase, StackActions, TabActions } from "@react-navigation/native";
import { mergeDeep } from "../records";
import { readConstants } from "./constants";
import { bind, emitLater, isBound, on, reportLater } from "./events";
import {
  getModel,
  layoutOptionsOf,
  letsTouchesPass,
  type Model,
  type OpenScreen,
  type ScreenKind,
  updateModel,
} from "./model";
import { inOrder } from "./order";
import { type OpenRoute, type OpenStack, readTree, SCREEN_ROUTE, stacksOf, type Tree } from "./tree";
import type { Navigator, RootLayout, ScreenComponent, ScreenLayout, ScreenOptions } from "./types";

type Router = Pick<NavigationContainerRef<ParamListBase>, "dispatch" | "getRootState">;

const providers = new Map<string, () => ScreenComponent>();
const components = new Map<string, ScreenComponent>();
let askForScreen: (name: string) => void = () => {};
let router: Router | null = null;
let waiting: (() => void)[] = [];
let count = 0;

function componentOf(name: string): ScreenComponent {
  const known = components.get(name);
  if (known) return known;
  if (!providers.has(name)) askForScreen(name);
  const component = providers.get(name)?.();
  if (!component) throw new Error(`no screen is named "${name}"`);
  components.set(name, component);
  return component;
}

function createScreen({ id, name, options = {}, passProps = {} }: ScreenLayout, kind: ScreenKind): OpenScreen {
  const component = componentOf(name);
  count += 1;
  const key = `${name}:${count}`;
  return { key, id: id ?? key, kind, component, options, passProps };
}

const addScreen = (screen: OpenScreen) => updateModel({ screens: { ...getModel().screens, [screen.key]: screen } });

/** Copies the router's state into the model, after one of our own actions or a gesture of the user. */
export function followRouter(): void {
  const state = router?.getRootState();
  const tree = state ? readTree(state, getModel().roots) : null;
  if (!tree) return;
  updateModel({ tree });
  reportLater();
  const ready = waiting;
  waiting = [];
  for (const run of ready) run();
}

/** Called once the navigators are mounted. Runs what was called before that. */
export function attachRouter(newRouter: Router): void {
  router = newRouter;
  followRouter();
}

/** The system has closed the app's window: what is called now waits until the screens are set up anew. */
export function detachRouter(): void {
  router = null;
  updateModel({ layout: null, tree: null });
}

/** Runs `change` once the navigators are mounted, in the order of the calls. A tab that it needs is selected for that. */
function perform(change: (tree: Tree) => void, stackOf?: (tree: Tree) => OpenStack | undefined): Promise<void> {
  return new Promise((resolve, reject) => {
    const run = () => {
      const { tree } = getModel();
      const stack = tree && stackOf?.(tree);
      const isMissing = stack?.target === "";
      const isNext = waiting.length === 0;
      if (!tree || isMissing || !isNext) {
        waiting.push(run);
        // One after the other: two that need different tabs would take them from each other.
        const isDue = isNext && stack !== tree?.tabs[tree.tabIndex];
        if (tree && isMissing && isDue) selectTab(tree, tree.tabs.indexOf(stack));
        return;
      }
      try {
        change(tree);
        reportLater(resolve);
      } catch (error) {
        reject(error);
      }
    };
    run();
  });
}

type Action = Parameters<Router["dispatch"]>[0];

function dispatch(action: Action): void {
  router?.dispatch(action);
  followRouter();
}

const close = ({ target }: OpenStack, { route }: OpenRoute) =>
  dispatch({ ...StackActions.pop(1), source: route, target });

const screenAt = ({ screens }: Model, { screen }: OpenRoute) => screens[screen];

interface Position {
  stack: OpenStack;
  route: OpenRoute;
}

/** The stacks from the front to the back, as the user sees them. */
function searchOrder(tree: Tree): OpenStack[] {
  const selected = tree.tabs[tree.tabIndex];
  return [tree.main, ...(selected ? [selected] : []), ...tree.tabs.filter((stack) => stack !== selected)];
}

function find(tree: Tree, id: string, kinds: ScreenKind[]): Position | undefined {
  const model = getModel();
  for (const stack of searchOrder(tree)) {
    const route = stack.routes.findLast((entry) => {
      const screen = screenAt(model, entry);
      return screen?.id === id && kinds.includes(screen.kind);
    });
    if (route) return { stack, route };
  }
  return undefined;
}

function closeOne(tree: Tree, id: string, kind: ScreenKind): void {
  const position = find(tree, id, [kind]);
  if (!position) throw new Error(`"${id}" isn't open`);
  close(position.stack, position.route);
}

function closeAll(stack: OpenStack, ...kinds: ScreenKind[]): void {
  const model = getModel();
  for (const route of [...stack.routes].reverse()) {
    const screen = screenAt(model, route);
    if (screen && kinds.includes(screen.kind)) close(stack, route);
  }
}

function findStack(tree: Tree, id: string): OpenStack | undefined {
  const { layout } = getModel();
  const index = layout?.tabs.stacks.findIndex((stack) => stack.id === id) ?? -1;
  return layout?.id === id ? tree.main : tree.tabs[index];
}

/** Of the modals, phones only need these to be more than pages that slide in from below. */
const isSheet = ({ modalPresentationStyle = "default", layout }: ScreenOptions) =>
  modalPresentationStyle === "default" || layout?.componentBackgroundColor === "transparent";

/**
 * Throws if the screen is in front already, which happens when the user presses twice. If it is further back in the
 * stack, it moves to the front, so that a stack never holds two screens with the same id.
 */
function open(stack: OpenStack, layout: ScreenLayout, kind: ScreenKind): void {
  const model = getModel();
  const earlier = stack.routes.find((route) => {
    const screen = screenAt(model, route);
    return layout.id !== undefined && screen?.id === layout.id && screen.kind === kind;
  });
  if (earlier && earlier === stack.routes.at(-1)) throw new Error("it is open already");
  const screen = createScreen(layout, kind);
  const isRaised =
    (kind === "modal" && isSheet(screen.options)) || stack.routes.some((route) => screenAt(model, route)?.isRaised);
  addScreen({ ...screen, isRaised });
  dispatch({ ...StackActions.push(SCREEN_ROUTE, { screen: screen.key }), target: stack.target });
  if (earlier) close(stack, earlier);
}

function selectTab({ tabsTarget }: Tree, index: number): void {
  const stack = getModel().layout?.tabs.stacks[index];
  if (!stack) throw new Error(`there is no tab ${index}`);
  dispatch({ ...TabActions.jumpTo(stack.id), target: tabsTarget });
}

export function pressTab(tabIndex: number): void {
  const { tree, layout } = getModel();
  const stack = layout?.tabs.stacks[tabIndex];
  const opened = tree?.tabs[tabIndex];
  if (!tree || !stack || !opened) return;
  emitLater("bottomTabPressed", { tabIndex });
  const { selectTabOnPress = true, popToRoot = false } = layoutOptionsOf(getModel(), stack.id).bottomTab ?? {};
  if (!selectTabOnPress) return;
  if (tree.tabIndex !== tabIndex) selectTab(tree, tabIndex);
  else if (popToRoot) closeAll(opened, "pushed");
}

export const closeScreen = (key: string): void => {
  const { tree } = getModel();
  for (const stack of tree ? stacksOf(tree) : []) {
    const route = stack.routes.find(({ screen }) => screen === key);
    if (route) close(stack, route);
  }
  closeOverlay(key);
};

function closeOverlay(key: string): void {
  const { overlays } = getModel();
  if (overlays.includes(key)) {
    updateModel({ overlays: overlays.filter((overlay) => overlay !== key) });
    reportLater();
  }
}

const findOverlay = (id: string) => {
  const { overlays, screens } = getModel();
  return overlays.findLast((key) => screens[key]?.id === id);
};

const idAt = (place: number): string | undefined => getModel().screens[inOrder()[place]]?.id;
const keyOf = (id: string): string | undefined => inOrder().find((key) => getModel().screens[key]?.id === id);

/** Until the navigators are mounted the user is about to see the first tab. */
function frontKey(): string | undefined {
  const { layout, roots } = getModel();
  return inOrder()[0] ?? roots[layout?.tabs.stacks[0]?.id ?? ""];
}

function uncover(tree: Tree, id: string): void {
  const stack = findStack(tree, id);
  if (!stack) throw new Error(`there is no stack "${id}"`);
  const { overlays } = getModel();
  for (const key of overlays) if (!letsTouchesPass(getModel(), key)) closeOverlay(key);
  if (stack === tree.main) return;
  closeAll(tree.main, "modal", "pushed");
  selectTab(tree, tree.tabs.indexOf(stack));
}

function drawRoot(layout: RootLayout): void {
  const { layoutCount, screens, overlays, layouts } = getModel();
  const roots = layout.tabs.stacks.flatMap(({ id, root }) =>
    root ? [{ id, screen: createScreen(root, "root") }] : [],
  );
  const kept = overlays.flatMap((key) => screens[key] ?? []);
  router = null;
  updateModel({
    layoutCount: layoutCount + 1,
    layout,
    // What was merged since, such as the dot of a tab, is still true.
    layouts: Object.fromEntries(
      [layout, layout.tabs, ...layout.tabs.stacks].map(({ id, options = {} }) => [id, mergeDeep(options, layouts[id])]),
    ),
    roots: Object.fromEntries(roots.map(({ id, screen }) => [id, screen.key])),
    screens: Object.fromEntries([...kept, ...roots.map(({ screen }) => screen)].map((screen) => [screen.key, screen])),
    tree: null,
  });
}

function mergeOptions(id: string, options: ScreenOptions): void {
  const { layouts, layout, screens } = getModel();
  const tabIndex = id === layout?.tabs.id ? options.bottomTabs?.currentTabIndex : undefined;
  if (tabIndex !== undefined) {
    if (!layout?.tabs.stacks[tabIndex]) throw new Error(`there is no tab ${tabIndex}`);
    void perform((tree) => selectTab(tree, tabIndex));
  }
  const before = layouts[id];
  if (before) {
    const merged = mergeDeep(before, options);
    if (merged !== before) updateModel({ layouts: { ...layouts, [id]: merged } });
    return;
  }
  const changed = Object.values(screens).flatMap((screen) => {
    const merged = screen.id === id ? mergeDeep(screen.options, options) : screen.options;
    return merged === screen.options ? [] : { ...screen, options: merged };
  });
  if (changed.length > 0) {
    updateModel({ screens: { ...screens, ...Object.fromEntries(changed.map((screen) => [screen.key, screen])) } });
  }
}

export const navigator: Navigator = {
  constants: readConstants,
  register(name, provider) {
    providers.set(name, provider);
    components.delete(name);
  },
  onUnknownScreen(listener) {
    askForScreen = listener;
  },
  setRoot(layout) {
    return new Promise((resolve, reject) => {
      try {
        drawRoot(layout);
        waiting.unshift(() => reportLater(resolve));
      } catch (error) {
        reject(error);
      }
    });
  },
  setDefaultOptions: (defaults) => updateModel({ defaults }),
  mergeOptions,
  bind,
  front: () => getModel().screens[frontKey() ?? ""]?.id ?? "",
  keyOf: (id) => (id === undefined ? frontKey() : keyOf(id)),
  behind: () => idAt(1) ?? "",
  isFrontDrawn: () => isBound(inOrder()[0] ?? ""),
  isOpen: (id) => keyOf(id) !== undefined,
  push(target, screen) {
    const stackOf = (tree: Tree) => findStack(tree, target) ?? find(tree, target, ["root", "pushed", "modal"])?.stack;
    return perform((tree) => {
      const stack = stackOf(tree);
      if (!stack) throw new Error(`there is no stack or screen "${target}"`);
      open(stack, screen, "pushed");
    }, stackOf);
  },
  pop: (id) => perform((tree) => closeOne(tree, id, "pushed")),
  popTo: (id) =>
    perform((tree) => {
      const position = find(tree, id, ["root", "pushed"]);
      if (!position) throw new Error(`"${id}" isn't open`);
      const { stack, route } = position;
      closeAll({ ...stack, routes: stack.routes.slice(stack.routes.indexOf(route) + 1) }, "pushed");
    }),
  popToRoot: (id) =>
    perform((tree) => {
      const stack = findStack(tree, id);
      if (!stack) throw new Error(`there is no stack "${id}"`);
      closeAll(stack, "pushed");
    }),
  showModal: (screen) => perform((tree) => open(tree.main, screen, "modal")),
  dismissModal: (id, options) =>
    perform((tree) => {
      if (options) mergeOptions(id, options);
      closeOne(tree, id, "modal");
    }),
  dismissAllModals: () => perform((tree) => closeAll(tree.main, "modal")),
  showOverlay: (layout) =>
    perform(() => {
      const earlier = layout.id === undefined ? undefined : findOverlay(layout.id);
      if (earlier !== undefined && earlier === getModel().overlays.at(-1)) throw new Error("it is open already");
      const screen = createScreen(layout, "overlay");
      addScreen(screen);
      updateModel({ overlays: [...getModel().overlays.filter((key) => key !== earlier), screen.key] });
    }),
  dismissOverlay: (id) =>
    perform(() => {
      const key = findOverlay(id);
      if (key === undefined) throw new Error(`"${id}" isn't open`);
      closeOverlay(key);
    }),
  dismissAllOverlays: () => perform(() => updateModel({ overlays: [] })),
  close: (id) =>
    perform((tree) => {
      const overlay = findOverlay(id);
      const position = find(tree, id, ["pushed", "modal"]);
      if (overlay !== undefined) closeOverlay(overlay);
      else if (position) close(position.stack, position.route);
      else throw new Error(`"${id}" isn't open`);
    }),
  uncover: (id) => perform((tree) => uncover(tree, id)),
  on,
};
