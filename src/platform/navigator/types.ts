import type { ComponentType } from "react";
import type { ImageSourcePropType } from "react-native";
import type { Off } from "../types";

export interface StatusBarOptions {
  /** The colour of the bar's own content. */
  style?: "dark" | "light";
  drawBehind?: boolean;
  visible?: boolean;
  backgroundColor?: string;
}

export interface BottomTabsOptions {
  /** Whether a screen inside a tab leaves the bar on. */
  visible?: boolean;
  /** Merged into the tabs, it selects a tab. */
  currentTabIndex?: number;
  backgroundColor?: string;
  elevation?: number;
}

export interface DotIndicatorOptions {
  visible?: boolean;
  color?: string;
  size?: number;
}

export interface BottomTabOptions {
  text?: string;
  icon?: ImageSourcePropType;
  testID?: string;
  iconColor?: string;
  selectedIconColor?: string;
  textColor?: string;
  selectedTextColor?: string;
  fontFamily?: string;
  fontSize?: number;
  badge?: string;
  dotIndicator?: DotIndicatorOptions;
  /** false: a press is only reported. */
  selectTabOnPress?: boolean;
  /** A press on the selected tab closes what was opened in it. */
  popToRoot?: boolean;
}

export interface OpacityAnimation {
  from: number;
  to: number;
  /** Milliseconds. */
  duration: number;
  interpolation?: "accelerate" | "decelerate" | "linear";
}

export interface TransitionOptions {
  enabled?: boolean;
  /** The screen comes into view only when its first render is done. */
  waitForRender?: boolean;
  alpha?: OpacityAnimation;
}

export type Orientation = "portrait" | "landscape";
export type ModalPresentation = "default" | "fullScreen" | "overCurrentContext" | "overFullScreen";

/** How a screen looks and moves. Given with a screen, merged over the defaults, and changed later with `mergeOptions`. */
export interface ScreenOptions {
  statusBar?: StatusBarOptions;
  layout?: {
    direction?: "ltr" | "rtl";
    backgroundColor?: string;
    componentBackgroundColor?: string;
    orientation?: Orientation[];
  };
  bottomTabs?: BottomTabsOptions;
  bottomTab?: BottomTabOptions;
  /** Android's system bar. */
  navigationBar?: { backgroundColor?: string };
  /** The iOS back swipe. */
  popGesture?: boolean;
  modal?: { swipeToDismiss?: boolean };
  modalPresentationStyle?: ModalPresentation;
  modalTransitionStyle?: "coverVertical" | "crossDissolve";
  overlay?: { interceptTouchOutside?: boolean };
  animations?: { push?: TransitionOptions; showModal?: TransitionOptions; dismissModal?: TransitionOptions };
}

export type PassProps = Record<string, unknown>;

/** What every screen gets beside the properties it is opened with. */
export interface ScreenIdentity {
  componentId: string;
  /** Tells two openings of one screen apart. */
  screenKey: string;
}

// biome-ignore lint/suspicious/noExplicitAny: a screen names its own properties; whoever opens it passes them
export type ScreenComponent = ComponentType<any>;

export interface ScreenLayout {
  /** Free when not given: the navigator makes one up. */
  id?: string;
  name: string;
  options?: ScreenOptions;
  passProps?: PassProps;
}

export interface StackLayout {
  id: string;
  options?: ScreenOptions;
  /** The screen that is always there; a stack without one stays empty until something is pushed. */
  root?: ScreenLayout & { id: string };
}

/** One stack over everything, and in it the tabs, each with a stack of its own. */
export interface RootLayout {
  id: string;
  options?: ScreenOptions;
  tabs: { id: string; options?: ScreenOptions; stacks: StackLayout[] };
}

export interface NavigatorConstants {
  statusBarHeight: number;
  topBarHeight: number;
  bottomTabsHeight: number;
}

export interface NavigatorEvents {
  /** The system drew the app anew while the program lived on: the screens start over. */
  appLaunched: Record<never, never>;
  componentDidAppear: { componentId: string };
  componentDidDisappear: { componentId: string };
  /** A pushed screen or an overlay is gone for good; `front` is the screen or overlay that the user sees now. */
  componentClosed: { componentId: string; front: string };
  modalDismissed: { componentId: string; modalsDismissed: number; front: string };
  modalAttemptedToDismiss: { componentId: string };
  bottomTabPressed: { tabIndex: number };
  bottomTabSelected: { tabIndex: number };
  screenFailed: { componentId: string; error: unknown };
}

export interface ScreenInstance {
  props: Readonly<Partial<ScreenIdentity>>;
  componentDidAppear?(): void;
  componentDidDisappear?(): void;
}

/**
 * Operations resolve when the screens stand and their events are out, and reject when there is nothing to apply them to.
 * Events never come within the call that causes them.
 */
export interface Navigator {
  constants(): Promise<NavigatorConstants>;
  register(name: string, provider: () => ScreenComponent): void;
  /** Called when a screen is needed that nobody registered; it may register it now. */
  onUnknownScreen(listener: (name: string) => void): void;
  setRoot(layout: RootLayout): Promise<void>;
  setDefaultOptions(options: ScreenOptions): void;
  mergeOptions(id: string, options: ScreenOptions): void;
  /** Best called when the instance is mounted; one that comes after its screen has appeared is told so. */
  bind(instance: ScreenInstance): Off;
  push(stackOrComponentId: string, screen: ScreenLayout): Promise<void>;
  pop(componentId: string): Promise<void>;
  popTo(componentId: string): Promise<void>;
  popToRoot(stackId: string): Promise<void>;
  showModal(screen: ScreenLayout): Promise<void>;
  dismissModal(componentId: string, options?: ScreenOptions): Promise<void>;
  dismissAllModals(): Promise<void>;
  showOverlay(screen: ScreenLayout): Promise<void>;
  dismissOverlay(componentId: string): Promise<void>;
  dismissAllOverlays(): Promise<void>;
  on<E extends keyof NavigatorEvents>(event: E, listener: (record: NavigatorEvents[E]) => void): Off;
}
