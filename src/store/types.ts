import type { MethodRegistry } from "./methods";
import type { ActionOf, ActionType } from "./payloads";
import type { AppSlice, DictionariesGeoSlice, DictionariesSlice, LeftSlice, OptionsSlice, UserSlice } from "./slices";

export interface PlainAction {
  type: string;
  payload?: unknown;
  /** It ends a request in whose place there is a newer one. */
  isOverdue?: boolean;
}

export type GetState = () => RootState;

/** What an action gives the store to run. Dispatching it gives back its own result. */
export type Operation<R = unknown> = (dispatch: Dispatch, getState: GetState) => R;

export interface Dispatch {
  <R>(operation: Operation<R>): R;
  <T extends ActionType>(action: ActionOf<T>): unknown;
}

/** A member of an action group: called with its parameters and the registry of all groups. */
export type Action<P = Record<never, never>, R = Promise<void>> = (params: P, func: MethodRegistry) => Operation<R>;

/** A parsed link, as the action that takes it gets it. */
export interface InfoUrl {
  url: string;
  /** The last path segment behind the part that the route names. */
  ending: string;
  hash?: string;
  /** The query, with the options of the call laid over it. */
  parameters: Record<string, unknown>;
  /** True only for links that came from the system. */
  isInApp: boolean;
  /** Anybody may have written it: it opens things, but says and does nothing in the user's name. */
  isFromOutside?: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: a group holds actions of any parameters; each is checked at its own call
export type ActionGroup = Record<string, Action<any, unknown>>;

export interface AppStore {
  dispatch: Dispatch;
  getState: GetState;
  subscribe(listener: () => void): () => void;
}

export type Reducer<S> = (state: S | undefined, action: PlainAction) => S;

/**
 * The shared state: slices, each owned by one reducer. These belong to the app as a whole; a feature declares its own:
 *
 *     declare module "@/store/types" {
 *       interface RootState { compare: CompareSlice }
 *     }
 */
export interface RootState {
  analytics: Record<string, never>;
  loaded: Record<string, boolean>;
  dictionariesGeo: DictionariesGeoSlice;
  options: OptionsSlice;
  app: AppSlice;
  user: UserSlice;
  left: LeftSlice;
  nav: Record<string, never>;
  dictionaries: DictionariesSlice;
  lastActionType: string;
  actionHistory: Record<string, true>;
  answers: Record<string, boolean>;
}

/** The slices that are records of members. */
export type SliceName = Exclude<keyof RootState, "lastActionType">;
