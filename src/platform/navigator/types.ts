import type { ComponentType } from "react";
import type { PictureSource } from "../PictureView";
import type { Off } from "../types";

export interface StatusBarOptions {
  /** The colour of the bar's text and icons. */
  style?: "dark" | "light";
  drawBehind?: boolean;
  visible?: boolean;
  backgroundColor?: string;
}

export interface BottomTabsOptions {
  /** Whether the tab bar is shown below this screen. */
  visible?: boolean;
  /** Selects a tab when merged into the options of the tabs. */
  currentTabIndex?: number;
  backgroundColor?: string;
  elevation?: number;
}

interface DotIndicatorOptions {
  visible?: boolean;
  color?: string;
  size?: number;
}

export interface BottomTabOptions {
  text?: string;
  icon?: PictureSource;
  testID?: string;
  iconColor?: string;
  selectedIconColor?: string;
  textColor?: string;
  selectedTextColor?: string;
  fontFamily?: string;
  fontSize?: number;
  badge?: string;
  dotIndicator?: DotIndicatorOptions;
  /** If false, a press is only reported as `bottomTabPressed`. */
  selectTabOnPress?: boolean;
  /** Whether a press on the selected tab closes the screens that were opened in it. */
  popToRoot?: boolean;
}

interface OpacityAnimation {
  from: number;
  to: number;
  /** Milliseconds. */
  duration: number;
  interpolation?: "accelerate" | "decelerate" | "linear";
}

interface TransitionOptions {
  enabled?: boolean;
  /** Shows the screen only after its first render. */
  waitForRender?: boolean;
  alpha?: OpacityAnimation;
}

type Orientation = "portrait" | "landscape";
type ModalPresentation = "default" | "fullScreen" | "overCurrentContext" | "overFullScreen";

/** How a screen looks and is animated. Merged over the defaults; `mergeOptions` changes them later. */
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

/** The props that every screen gets in addition to those that it is opened with. */
export interface ScreenIdentity {
  componentId: string;
  /** Unique for each time the screen is opened. */
  screenKey: string;
}

// biome-ignore lint/suspicious/noExplicitAny: each screen declares its own props; whoever opens it passes them
export type ScreenComponent = ComponentType<any>;

export interface ScreenLayout {
  /** Generated if not given. */
  id?: string;
  name: string;
  options?: ScreenOptions;
  passProps?: PassProps;
}

export interface StackLayout {
  id: string;
  options?: ScreenOptions;
  /** The screen that can't be closed. A stack without one is empty until a screen is pushed. */
  root?: ScreenLayout & { id: string };
}

/** A main stack, with the tabs at its bottom, each of which has a stack of its own. */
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
  /** The system has mounted the app again without restarting its code: the screens have to be set up anew. */
  appLaunched: Record<never, never>;
  componentDidAppear: { componentId: string };
  componentDidDisappear: { componentId: string };
  /** A pushed screen or an overlay was closed. `front` is the screen or overlay that the user sees now. */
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
 * Every operation resolves when the screens are mounted and the events emitted, and rejects if what it refers to isn't
 * there. Events are never emitted during the call that causes them.
 */
export interface Navigator {
  constants(): Promise<NavigatorConstants>;
  register(name: string, provider: () => ScreenComponent): void;
  /** Called for a screen that isn't registered yet. The listener may register it now. */
  onUnknownScreen(listener: (name: string) => void): void;
  setRoot(layout: RootLayout): Promise<void>;
  setDefaultOptions(options: ScreenOptions): void;
  mergeOptions(id: string, options: ScreenOptions): void;
  /** Calls the lifecycle methods of the instance, including `componentDidAppear` if its screen has appeared already. */
  bind(instance: ScreenInstance): Off;
  /**
   * The id of the screen or overlay that the user has before him: of what he opens or closes at once, not when the views
   * follow. Overlays that let touches pass, such as a toast, don't count.
   */
  front(): string;
  /** Unique for each time a screen is opened: of the one in front, or of the newest with this id in the selected tab. */
  keyOf(id?: string): string | undefined;
  /** The id of the screen that comes back when the one in front closes; empty if none does. */
  behind(): string;
  /** false while the code of the screen in front is still on its way, and when the screen can't be drawn. */
  isFrontDrawn(): boolean;
  /** Whether the screen stands open, in sight or behind others. Only the selected tab counts. */
  isOpen(id: string): boolean;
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
  /** Closes a screen or overlay in whatever way it was opened. */
  close(componentId: string): Promise<void>;
  /** Selects the tab of a stack, and closes all that lies over the stack. */
  uncover(stackId: string): Promise<void>;
  on<E extends keyof NavigatorEvents>(event: E, listener: (record: NavigatorEvents[E]) => void): Off;
}
