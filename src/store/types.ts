import type { MethodRegistry } from "./methods";

export interface PlainAction {
  type: string;
  payload?: unknown;
}

export type GetState = () => RootState;

/** What an action gives the store to run. Dispatching it gives back its own result. */
export type Operation<R = unknown> = (dispatch: Dispatch, getState: GetState) => R;

export interface Dispatch {
  <R>(operation: Operation<R>): R;
  <A extends PlainAction>(action: A): A;
}

/** A member of an action group: called with its parameters and the registry of all groups. */
export type Action<P = Record<never, never>, R = Promise<void>> = (params: P, func: MethodRegistry) => Operation<R>;

// biome-ignore lint/suspicious/noExplicitAny: a group holds actions of any parameters; each is checked at its own call
export type ActionGroup = Record<string, Action<any, unknown>>;

export interface AppStore {
  dispatch: Dispatch;
  getState: GetState;
  subscribe(listener: () => void): () => void;
}

export type Reducer<S> = (state: S | undefined, action: PlainAction) => S;

export interface SmsCodeState {
  stateAuth: string;
  sessionId: string;
  /** Milliseconds since the epoch. */
  allowNextSendTimestamp: number | null;
  blocked: boolean;
  codeBlocked: boolean;
  phoneNumber?: string;
  phoneNumberMapping: Record<string, number | null>;
}

export interface AppSlice {
  isNetConnected: boolean;
  isConnectSocket: boolean;
  isLoaderConnectSocket: boolean;
  isShowOnboarding: boolean;
  safeArea: { isExist: boolean; height: number };
  isFirstRun: boolean;
  isShowInfoWelcomAd: boolean;
  infoDevice: Record<string, unknown>;
  infoRest: Record<string, number>;
  infoSocket: Record<string, number>;
  config: Record<string, unknown>;
  dateFirstOpen: number;
  tutorials: Record<string, boolean>;
  pollsCompleted: Record<string, boolean>;
  deltaTimeServer: number;
  smsCode: SmsCodeState;
  isAppFocused?: boolean;
}

/** The shared state: thirty slices, each owned by one reducer. The order is the order in which they take an action. */
export interface RootState {
  analytics: Record<string, never>;
  loaded: Record<string, boolean>;
  inAppUpdate: object;
  dev: object;
  dictionariesGeo: object;
  options: object;
  story: object;
  app: AppSlice;
  user: object;
  promo: object;
  credit: object;
  chat: object;
  report: object;
  nav: Record<string, never>;
  searcher: object;
  tesla: object;
  chery: object;
  wallet: object;
  polls: object;
  favorites: object;
  ad: object;
  news: object;
  employee: object;
  dictionaries: object;
  searchsub: object;
  captcha: object;
  lastActionType: string;
  actionHistory: Record<string, true>;
  orderInfo: object;
  secondCall: object;
}
