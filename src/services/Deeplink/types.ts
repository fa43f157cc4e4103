import type { LinkingKey } from "@/services/Config";
import type { Action, InfoUrl } from "@/store/types";

/** An action that takes a link, as features offer it in their groups. */
export type LinkHandler = Action<{ infoUrl: InfoUrl }, unknown>;

/** Which action takes the links of a key of the configuration. */
export type FeatureLinks = { [key in LinkingKey]?: LinkHandler };

export interface RouteOptions {
  /** As the link that started the app it is handled before the start goes on. */
  executeImmediately?: boolean;
}

export interface Route {
  /** A link belongs to the route when it contains this text. */
  link: string;
  func: LinkHandler;
  options: RouteOptions;
}

/** Whatever else a caller adds reaches the handler among the link's own parameters. */
export interface LinkOptions {
  forceOpenInBrowser?: boolean;
  waitForExecution?: boolean;
  /** The link came from the system. */
  isInApp?: boolean;
  [parameter: string]: unknown;
}

/** Sent once, when it is known whether a link started the app. */
export const DEEPLINK_GET_INITIAL_URL = "DEEPLINK_GET_INITIAL_URL";
