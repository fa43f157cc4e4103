import { connections } from "@/library/connections";
import { log } from "@/library/log";
import { Theme } from "@/library/theme";
import { back } from "@/platform/back";
import { dialogs } from "@/platform/dialogs";
import {
  type BottomTabsOptions,
  navigator,
  type PassProps,
  type RootLayout,
  type ScreenComponent,
  type ScreenInstance,
  type ScreenOptions,
} from "@/platform/navigator";
import type { Off } from "@/platform/types";
import { Platform } from "@/services/Platform";
import { StoreProvider } from "@/store/StoreProvider";
import type { AppStore } from "@/store/types";
import { NavigateNavigation } from "./NavigateNavigation";
import { defaultNavigationOptions, MainTabId, NAVIGATION_TAB_BAR, rootLoadApp, rootLoadAppIndexes } from "./rootLayout";
import { showBadges } from "./showBadges";
import { type TrackerEvents, TrackNavigation } from "./TrackNavigation";

const MAIN_TAB = rootLoadApp.tabs.id;
const DEFAULT_TOP_BAR_HEIGHT = 44;
const CLOSE_FORM = 1;

type ModalListener = (modalsDismissed: number) => void;

/** Opens and closes every screen by its name. A failure of the navigator is only logged. */
export class NavigationService {
  private static service: NavigationService | undefined;

  static instance(): NavigationService {
    NavigationService.service ??= new NavigationService();
    return NavigationService.service;
  }

  readonly trackers = TrackNavigation;
  readonly navigate = NavigateNavigation();
  readonly listExitScreen = ["search", "listchat", "favorites", "profile"];
  readonly lazyComponents = new Map<string, ScreenComponent>();
  /** Where a flow was entered, for features that lead back there. */
  readonly schemes = new Map<string, string>();

  dbModalListener: Record<string, { callback: ModalListener; options: { once?: boolean } }> = {};
  isReady = false;
  navigationListener: { appLaunched?: Off } = {};

  private store?: AppStore;
  private held?: { screen: string; isHeld(): boolean };
  /** How many calls of `uncovering` are under way. */
  private uncoveringCalls = 0;

  async init(store: AppStore): Promise<void> {
    this.store = store;
    this.registerTrackers();
    const constants = await navigator.constants();
    const topBarHeight = constants.topBarHeight > 0 ? constants.topBarHeight : DEFAULT_TOP_BAR_HEIGHT;
    await Theme.setConstants({ ...constants, topBarHeight });
    this.setDefaultOptions(defaultNavigationOptions);
    this.setRoot(rootLoadApp);
    store.subscribe(() => this.storeSubscribe());
    back.listen(this.onBackUnhandled);
    back.onReturn((link) => connections.onLinking?.(link));
  }

  private get context(): AppStore {
    if (!this.store) throw new Error("Navigation is not init");
    return this.store;
  }

  storeSubscribe(): void {
    showBadges(this.context.getState());
  }

  registerTrackers(): void {
    navigator.onUnknownScreen((name) => {
      const screen = this.lazyComponents.get(name);
      if (screen) this.registerComponentWithProviders(name, screen);
    });
    this.navigationListener.appLaunched?.();
    this.navigationListener.appLaunched = navigator.on("appLaunched", () => {
      this.setRoot(rootLoadApp);
      this.navigateTab(MAIN_TAB, this.trackers.currentBottomTabIndex);
    });
    navigator.on("screenFailed", ({ componentId, error }) =>
      this.errorEvent("draw", `can not show ${componentId} - ${error}`),
    );
    const { RegisterEvents } = this.trackers;
    this.trackers.registerEvent(RegisterEvents.ComponentDidAppear, this.onAppear);
    this.trackers.registerEvent(RegisterEvents.ModalDismissed, this.onModalDismissed);
    this.trackers.registerEvent(RegisterEvents.BottomTabPressed, this.onTabPressed);
    this.trackers.registerEvent(RegisterEvents.ModalAttemptedToDismiss, this.onModalSwiped);
    this.trackers.init();
  }

  private onAppear = ({ componentId }: TrackerEvents["ComponentDidAppear"]): void => {
    log("@navigation", "registerComponentDidAppearListener", componentId);
    if (!this.isReady) {
      log("@app", "Navigation Redy");
      this.isReady = true;
    }
  };

  /** Screens are asked first. What is still loading, or can't be drawn, has nobody who answers. */
  private onBackUnhandled = (): boolean => {
    const front = this.getTargetScreen();
    if (this.canExitApp(front)) return false;
    if (!navigator.isFrontDrawn()) void this.close(front);
    return true;
  };

  private onModalDismissed = ({ componentId, modalsDismissed }: TrackerEvents["ModalDismissed"]): void => {
    log("@navigation", "screenEventListenerModalDismissed", componentId);
    const listener = this.dbModalListener[componentId];
    if (!listener) return;
    // Removed first: the callback may set the next listener for this name.
    if (listener.options.once) this.removeListenerModalClose(componentId);
    listener.callback(modalsDismissed);
  };

  private onTabPressed = ({ tabIndex }: TrackerEvents["BottomTabPressed"]): void => {
    log("@navigation", "registerBottomTabPressedListener", tabIndex);
    const screen = Object.keys(rootLoadAppIndexes).find((id) => rootLoadAppIndexes[id]?.index === tabIndex);
    if (screen === MainTabId.adsubmissionStack && connections.links) {
      connections.onLinking?.(`${connections.links().OPEN_ADSUBMISSION}?from=from_menu`);
    }
    this.context.dispatch({ type: NAVIGATION_TAB_BAR, payload: { screen } });
  };

  private onModalSwiped = async ({ componentId }: TrackerEvents["ModalAttemptedToDismiss"]): Promise<void> => {
    if (!Platform.PlatformType.isIos) return;
    if (componentId === "entername") {
      await this.dismissModal(componentId);
      await Promise.allSettled([navigator.pop("chat"), navigator.dismissModal("adsubmission")]);
      return;
    }
    const choices = { options: ["Отмена", "Закрыть форму"], cancelButtonIndex: 0, destructiveButtonIndex: CLOSE_FORM };
    dialogs.actionSheet(choices, (index) => {
      if (index === CLOSE_FORM) this.dismissModal(componentId);
    });
  };

  getReady(): boolean {
    return this.isReady;
  }

  setScheme(key: string, screen: string): void {
    this.schemes.set(key, screen);
  }

  getScheme(key: string): string | undefined {
    return this.schemes.get(key);
  }

  resetScheme(): void {
    this.schemes.clear();
  }

  canExitApp(screen: string): boolean {
    return this.listExitScreen.includes(screen);
  }

  /** What the user has before him, from the moment on at which it is opened. */
  getTargetScreen(): string {
    return navigator.front();
  }

  /** What comes back when the screen in front closes. */
  getScreenBehind(): string {
    return navigator.behind();
  }

  /** Whether the selected tab has it open, in sight or behind others. */
  isOpen(screen: string): boolean {
    return navigator.isOpen(screen);
  }

  /** Tells one opening of a screen from the next: of the one in front, or of the named one while it is open. */
  getOpening(screen?: string): string | undefined {
    return navigator.keyOf(screen);
  }

  getLastScreen(): string {
    return this.getLastScreenByIndex(1);
  }

  getLastScreenByIndex(steps: number): string {
    return this.trackers.getNumberScreen(steps);
  }

  providers(Screen: ScreenComponent): ScreenComponent {
    const { context: store } = this;
    return function ScreenWithProviders(props) {
      return (
        <StoreProvider store={store}>
          <Screen {...props} />
        </StoreProvider>
      );
    };
  }

  registerLazyComponent(name: string, screen: ScreenComponent): void {
    this.lazyComponents.set(name, screen);
  }

  registerComponentWithProviders(name: string, screen: ScreenComponent): void {
    this.registerComponent(name, () => this.providers(screen));
  }

  registerComponent(name: string, provider: () => ScreenComponent): void {
    navigator.register(name, provider);
  }

  setRoot(layout: RootLayout): void {
    const { currentBottomTabIndex } = this.trackers;
    const tab = Object.values(rootLoadAppIndexes).find(({ index }) => index === currentBottomTabIndex);
    if (tab?.rootScreen) this.trackers.registerScreen(tab.rootScreen);
    this.attempt("setRoot", `can not open ${layout.id}`, () => navigator.setRoot(layout));
  }

  setDefaultOptions(options: ScreenOptions): void {
    navigator.setDefaultOptions(options);
  }

  mergeOptions(id: string, options: ScreenOptions): void {
    navigator.mergeOptions(id, options);
  }

  bindComponent(instance: ScreenInstance): Off {
    return navigator.bind(instance);
  }

  errorEvent(operation: string, detail: string): void {
    log("@navigation", `Error in ${operation}: ${detail}`);
  }

  private async attempt(operation: string, detail: string, act: () => Promise<void> | void): Promise<boolean> {
    try {
      await act();
      return true;
    } catch (error) {
      this.errorEvent(operation, `${detail} - ${error}`);
      return false;
    }
  }

  /** From now on nothing opens over this screen and nothing but its own action closes it, for as long as `isHeld`. */
  hold(screen: string, isHeld: () => boolean): void {
    this.held = { screen, isHeld };
  }

  private isHeld(operation: string): boolean {
    if (!this.held || !navigator.isOpen(this.held.screen) || !this.held.isHeld()) return false;
    this.errorEvent(operation, `"${this.held.screen}" has to be answered first`);
    return true;
  }

  /** Shows a stack with its newest screen: its tab is selected, and what lies over it closes. */
  async uncover(stackId: string): Promise<void> {
    log("@navigation", "uncover", stackId);
    if (this.isHeld("uncover")) return;
    await this.attempt("uncover", `can not open ${stackId}`, () => navigator.uncover(stackId));
  }

  /** Until `open` has settled, nothing that opens may lie hidden under an overlay. */
  async uncovering<Answer>(open: () => Promise<Answer>): Promise<Answer> {
    this.uncoveringCalls += 1;
    try {
      return await open();
    } finally {
      this.uncoveringCalls -= 1;
    }
  }

  get isUncovering(): boolean {
    return this.uncoveringCalls > 0;
  }

  /** What opens in a tab is meant to be seen there. */
  private makeWay(target: string): void {
    if (this.isUncovering || Object.hasOwn(rootLoadAppIndexes, target)) void this.uncover(target);
  }

  async push(target: string, name: string, options: ScreenOptions = {}, passProps: PassProps = {}): Promise<void> {
    log("@navigation", "push", target, name, options, passProps);
    if (this.isHeld("push")) return;
    this.makeWay(target);
    if (this.getTargetScreen() === name) return;
    await this.attempt("push", `can not open ${name}`, () =>
      navigator.push(target, { id: name, name, options, passProps }),
    );
  }

  async pop(name: string): Promise<void> {
    log("@navigation", "pop", name);
    await this.attempt("pop", `can not closed ${name}`, () => navigator.pop(name));
  }

  /** Closes a screen in whatever way it was opened. */
  async close(name: string): Promise<void> {
    log("@navigation", "close", name);
    if (name === this.held?.screen && this.isHeld("close")) return;
    await this.attempt("close", `can not closed ${name}`, () => navigator.close(name));
  }

  async popTo(name: string): Promise<void> {
    log("@navigation", "popTo", name);
    await this.attempt("popTo", `can not closed ${name}`, () => navigator.popTo(name));
  }

  async popToRoot(stackId: string): Promise<void> {
    if (await this.attempt("popToRoot", `can not open ${stackId}`, () => navigator.popToRoot(stackId))) {
      this.resetScheme();
    }
  }

  navigateTab(layoutId: string, index: number, bottomTabs: BottomTabsOptions = {}): void {
    this.attempt("navigateTab", `can not open ${index}`, () =>
      navigator.mergeOptions(layoutId, { bottomTabs: { currentTabIndex: index, ...bottomTabs } }),
    );
  }

  showModal(name: string, options?: ScreenOptions, passProps?: PassProps, nameIsId = true): void {
    log("@navigation", "showModal", name);
    if (this.isHeld("showModal")) return;
    this.makeWay(rootLoadApp.id);
    if (this.getTargetScreen() === name) return;
    const id = nameIsId ? name : undefined;
    this.attempt("showModal", `can not open ${name}`, () => navigator.showModal({ id, name, options, passProps }));
  }

  async dismissModal(name: string, options?: ScreenOptions): Promise<void> {
    await this.attempt("dismissModal", `can not closed ${name}`, () => navigator.dismissModal(name, options));
  }

  async dismissAllModals(): Promise<void> {
    log("@navigation", "dismissAllModals");
    if (this.isHeld("dismissAllModals")) return;
    await this.attempt("dismissAllModals", "can not dismiss all", () => navigator.dismissAllModals());
  }

  showOverlay(name: string, options?: ScreenOptions, passProps?: PassProps): void {
    log("@navigation", "showOverlay", name);
    const currentScreen = this.getTargetScreen();
    if (currentScreen === name) return;
    this.attempt("showOverlay", `can not open ${name}`, () =>
      navigator.showOverlay({ id: name, name, options, passProps: { currentScreen, ...passProps } }),
    );
  }

  async dismissOverlay(name: string): Promise<void> {
    await this.attempt("dismissOverlay", `can not closed ${name}`, () => navigator.dismissOverlay(name));
  }

  async dismissAllOverlay(): Promise<void> {
    await this.attempt("dismissAllOverlay", "can not closed", () => navigator.dismissAllOverlays());
  }

  setListenerModalClose(name: string, callback: ModalListener, options: { once?: boolean } = {}): void {
    this.dbModalListener[name] = { callback, options };
  }

  removeListenerModalClose(name: string): void {
    delete this.dbModalListener[name];
  }
}

export const Navigation = NavigationService.instance();
