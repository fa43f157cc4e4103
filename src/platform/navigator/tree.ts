import type { NavigationState, PartialState } from "@react-navigation/native";

/** The name of every opened screen's route, whatever the screen is called. */
export const SCREEN_ROUTE = "screen";
export const TABS_ROUTE = "tabs";

export interface OpenRoute {
  /** The screen's key in the model. */
  screen: string;
  route: string;
}

export interface OpenStack {
  /** The key of the stack's own state, which router actions take as their target. Empty until it is mounted. */
  target: string;
  routes: OpenRoute[];
}

/** Which screens are open in which stack, read from the router's state. */
export interface Tree {
  main: OpenStack;
  tabsTarget: string;
  tabIndex: number;
  tabs: OpenStack[];
}

type AnyState = NavigationState | PartialState<NavigationState>;

export function screenKeyOf(params: object | undefined): string | undefined {
  return params && "screen" in params && typeof params.screen === "string" ? params.screen : undefined;
}

function readStack(state: AnyState): OpenStack {
  const routes: OpenRoute[] = [];
  for (const { key, params } of state.routes) {
    const screen = screenKeyOf(params);
    if (key && screen) routes.push({ screen, route: key });
  }
  return { target: state.key ?? "", routes };
}

/** null until the navigators are mounted. A tab's stack is mounted at its first visit: until then it has its root. */
export function readTree(state: AnyState, roots: Record<string, string>): Tree | null {
  const tabs = state.routes.find((route) => route.name === TABS_ROUTE)?.state;
  if (!tabs?.key) return null;
  return {
    main: readStack(state),
    tabsTarget: tabs.key,
    tabIndex: tabs.index ?? 0,
    tabs: tabs.routes.map(({ name, state: stack }) => {
      const root = roots[name];
      return stack ? readStack(stack) : { target: "", routes: root ? [{ screen: root, route: "" }] : [] };
    }),
  };
}

export const stacksOf = (tree: Tree): OpenStack[] => [tree.main, ...tree.tabs];

/** The keys of the screens from the front to the back, not counting overlays. Those of the main stack cover the tabs. */
export const screensInOrder = ({ main, tabs, tabIndex }: Tree): string[] =>
  [...(tabs[tabIndex]?.routes ?? []), ...main.routes].map(({ screen }) => screen).reverse();

export const frontScreen = (tree: Tree): string | undefined => screensInOrder(tree)[0];
