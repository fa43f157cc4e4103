import { Theme } from "@/library/theme";
import type { PassProps, ScreenOptions } from "@/platform/navigator/types";
import { type MainTabId, Navigation } from "@/services/Navigation";
import type { Given } from "./screens";

export const dark: ScreenOptions = { statusBar: { style: "dark", drawBehind: true } };
export const light: ScreenOptions = { statusBar: { style: "light", drawBehind: true } };
export const transparent: ScreenOptions = { layout: { componentBackgroundColor: "transparent" } };
export const touchesPass: ScreenOptions = { overlay: { interceptTouchOutside: false } };
export const fullScreen: ScreenOptions = { modalPresentationStyle: "fullScreen" };
export const overContext: ScreenOptions = { modalPresentationStyle: "overCurrentContext" };

export const fades: ScreenOptions = {
  animations: {
    showModal: { waitForRender: true, alpha: { from: 0, to: 1, duration: 100, interpolation: "accelerate" } },
    dismissModal: { alpha: { from: 0, to: 1, duration: 16 } },
  },
};

/** Pictures have a dark background, and the screen may rotate. */
export const galleryLook = (): ScreenOptions => {
  const ground = Theme.getColors().BACKGROUND_GALLERY;
  return {
    navigationBar: { backgroundColor: ground },
    layout: { backgroundColor: ground, componentBackgroundColor: ground, orientation: ["portrait", "landscape"] },
  };
};

export const isShown = (screen: string) => Navigation.getTargetScreen() === screen;
export const toHomeTab = () => void Navigation.uncover("searchStack");

interface Opening<P, T, G = PassProps> {
  options?: ScreenOptions | (() => ScreenOptions);
  /** What the screen is given. */
  properties?: (payload: P, type: T) => G;
  /** What has to happen before the screen opens. */
  before?: (payload: P, type: T) => void;
}

interface Tab {
  /** The tab whose stack takes the screen, and which comes to the front with it; when not named, the screen covers the tabs. */
  stack?: MainTabId;
}

/** What the screen takes, and nothing else, such as a name with a typing error. */
type Only<Name, G> = G & Given<Name> & { [extra in Exclude<keyof G, keyof Given<Name>>]: never };

/** An effect that opens a screen. One that can't do without what it is given has to get its `properties`. */
type Opens<More = unknown> = <P, T, Name extends string, G>(
  screen: Name,
  ...opening: Record<never, never> extends Given<Name>
    ? [opening?: Opening<P, T, Only<Name, G>> & More]
    : [opening: Opening<P, T, Only<Name, G>> & More & { properties: unknown }]
) => (payload: P, type: T) => void;

function read<P, T>({ options, properties, before }: Opening<P, T>, payload: P, type: T) {
  before?.(payload, type);
  return [typeof options === "function" ? options() : options, properties?.(payload, type)] as const;
}

export const push: Opens<Tab> =
  <P, T>(screen: string, { stack, ...opening }: Opening<P, T> & Tab = {}) =>
  (payload: P, type: T) =>
    void Navigation.push(stack ?? "mainStack", screen, ...read(opening, payload, type));
export const modal: Opens =
  <P, T>(screen: string, opening: Opening<P, T> = {}) =>
  (payload: P, type: T) =>
    Navigation.showModal(screen, ...read(opening, payload, type));
export const overlay: Opens =
  <P, T>(screen: string, opening: Opening<P, T> = {}) =>
  (payload: P, type: T) =>
    Navigation.showOverlay(screen, ...read(opening, payload, type));

/** For screens that are opened in several ways. */
export const close = (screen: string) => (): void => void Navigation.close(screen);
export const pop = (screen: string) => (): void => void Navigation.pop(screen);
export const dismissModal = (screen: string, options?: ScreenOptions) => (): void =>
  void Navigation.dismissModal(screen, options);
export const dismissOverlay = (screen: string) => (): void => void Navigation.dismissOverlay(screen);
