import type { NavigationState, PartialState } from "@react-navigation/native";

/** The route that every opened screen stands on, whatever its name. */
export const SCREEN_ROUTE = "screen";
export const TABS_ROUTE = "tabs";

export interface OpenRoute {
  /** Key of the opened screen in the model. */
  screen: string;
  route: string;
}

export interface OpenStack {
  /** Where the router takes actions for this stack. */
  target: string;
  routes: OpenRoute[];
}

/** What stands where, read from the router's own state. */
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

/** null while the navigators inside are still being mounted. */
export function readTree(state: AnyState): Tree | null {
  const tabs = state.routes.find((route) => route.name === TABS_ROUTE)?.state;
  if (!tabs?.key) return null;
  const stacks = tabs.routes.map((route) => route.state);
  if (stacks.some((stack) => !stack?.key)) return null;
  return {
    main: readStack(state),
    tabsTarget: tabs.key,
    tabIndex: tabs.index ?? 0,
    tabs: stacks.flatMap((stack) => (stack ? [readStack(stack)] : [])),
  };
}

export const stacksOf = (tree: Tree): OpenStack[] => [tree.main, ...tree.tabs];

/** The one screen in front, overlays aside: what lies in the main stack covers the tabs. */
export function frontScreen(tree: Tree): string | undefined {
  const stack = tree.main.routes.length > 0 ? tree.main : tree.tabs[tree.tabIndex];
  return stack?.routes.at(-1)?.screen;
}
