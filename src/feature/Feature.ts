import type { ScreenComponent } from "@/platform/navigator/types";
import type { FeatureLinks } from "@/services/Deeplink";
import type { Exempt } from "@/store/exempt";
import type { MethodRegistry } from "@/store/methods";
import type { ActionType, Payload, RequestType } from "@/store/payloads";
import type { StoredSlices } from "@/store/persist/slices";
import type { Reducer, RootState } from "@/store/types";

/** What an action does besides changing the state. */
export type Effect<T extends ActionType = ActionType> = (payload: Payload<T>, type: T) => void;
export type Effects = { [T in ActionType]?: Effect<T> };

/**
 * A feature's front door: all that the rest of the app knows of it. The doors of all features load at the start, so
 * they import the code behind them through `laterCode`.
 */
export interface Feature {
  /** The groups by which the app and other features call it. */
  actions?: { [group in keyof MethodRegistry]?: MethodRegistry[group] };
  /** By the names by which the navigator opens them. */
  screens?: Record<string, ScreenComponent>;
  /** Those of them that a logout closes: nobody else may see what their user has there. */
  personal?: readonly string[];
  slices?: { [slice in keyof RootState]?: Reducer<RootState[slice]> };
  /** What of them a logout leaves, and why: everything else is emptied, for the next user is somebody else. */
  stays?: Exempt;
  /** What of them its user finds again when he is back after the server has ended his login, and why. */
  returns?: Exempt;
  /** Which of its slices survive a restart, and how. */
  stored?: StoredSlices;
  /** What of the stored slices lies open on the device, and why: everything else is encrypted. */
  open?: Exempt;
  /** The requests whose progress screens show, by the type of the action that starts them. */
  busy?: readonly RequestType[];
  /** Which actions open and close its screens. */
  nav?: Effects;
  /** What actions mean to analytics. */
  reports?: Effects;
  /** Which of the configured links lead to it. */
  links?: FeatureLinks;
}

/** The same effect for several action types. */
export function on<T extends ActionType>(types: readonly T[], effect: Effect<T>): { [type in T]: Effect<type> };
export function on(types: readonly ActionType[], effect: Effect): Effects {
  return Object.fromEntries(types.map((type) => [type, effect]));
}
