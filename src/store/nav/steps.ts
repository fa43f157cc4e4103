import { Theme } from "@/library/theme";
import type { ScreenOptions } from "@/platform/navigator";
import { Navigation } from "@/services/Navigation";

export type Payload = Record<string, unknown>;
export type Step = (payload: Payload, type: string) => void;
export type Properties = (payload: Payload, type: string) => Payload;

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

/** Pictures stand on a dark ground and may be turned. */
export const galleryLook = (): ScreenOptions => {
  const ground = Theme.getColors().BACKGROUND_GALLERY;
  return {
    navigationBar: { backgroundColor: ground },
    layout: { backgroundColor: ground, componentBackgroundColor: ground, orientation: ["portrait", "landscape"] },
  };
};

export const pick =
  (...names: string[]): Properties =>
  (payload) =>
    Object.fromEntries(names.map((name) => [name, payload[name]]));

export const galleryProperties = pick("initPosition", "galleryPhoto", "renderFooter", "renderHeader");

export const isShown = (screen: string) => Navigation.getTargetScreen() === screen;
export const toHomeTab = () => Navigation.navigateTab("mainTab", 0);

interface Opening {
  options?: ScreenOptions | (() => ScreenOptions);
  properties?: Properties;
  /** The stack that takes a pushed screen; the root stack when not named. */
  stack?: string;
  /** What else has to happen before the screen opens. */
  before?: Step;
}

const optionsOf = ({ options }: Opening) => (typeof options === "function" ? options() : options);

export const push =
  (screen: string, opening: Opening = {}): Step =>
  (payload, type) => {
    opening.before?.(payload, type);
    Navigation.push(opening.stack ?? "mainStack", screen, optionsOf(opening), opening.properties?.(payload, type));
  };
export const modal =
  (screen: string, opening: Opening = {}): Step =>
  (payload, type) => {
    opening.before?.(payload, type);
    Navigation.showModal(screen, optionsOf(opening), opening.properties?.(payload, type));
  };
export const overlay =
  (screen: string, opening: Opening = {}): Step =>
  (payload, type) => {
    Navigation.showOverlay(screen, optionsOf(opening), opening.properties?.(payload, type));
  };
export const pop =
  (screen: string): Step =>
  () =>
    Navigation.pop(screen);
export const dismissModal =
  (screen: string, options?: ScreenOptions): Step =>
  () =>
    Navigation.dismissModal(screen, options);
export const dismissOverlay =
  (screen: string): Step =>
  () =>
    Navigation.dismissOverlay(screen);

/** One step for each of several action types. */
export const on = (types: string[], step: Step): Record<string, Step> =>
  Object.fromEntries(types.map((type) => [type, step]));
