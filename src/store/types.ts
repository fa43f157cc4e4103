import type { AdSlice } from "@/modules/adsubmission/types";
import type { CaptchaSlice } from "@/modules/captcha/types";
import type { ChatSlice } from "@/modules/chat/types";
import type { FavoritesSlice, SearchsubSlice } from "@/modules/favorites/types";
import type { InAppUpdateSlice } from "@/modules/forceupdate/types";
import type { LandingSlice } from "@/modules/landings/types";
import type { SearcherSlice } from "@/modules/listcar/types";
import type { NewsSlice } from "@/modules/news/types";
import type { CreditSlice } from "@/modules/offers/types";
import type { OrderInfoSlice } from "@/modules/orderInfo/types";
import type { PollsSlice } from "@/modules/polls/types";
import type { EmployeeSlice } from "@/modules/profile/types";
import type { PromoSlice } from "@/modules/promoOffers/types";
import type { ReportSlice } from "@/modules/report/types";
import type { SecondCallSlice } from "@/modules/secondCallForm/types";
import type { StorySlice } from "@/modules/story/types";
import type { DevSlice } from "@/modules/tools/types";
import type { WalletSlice } from "@/modules/wallet/types";
import type { MethodRegistry } from "./methods";
import type { AppSlice, DictionariesGeoSlice, DictionariesSlice, OptionsSlice, UserSlice } from "./slices";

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
}

// biome-ignore lint/suspicious/noExplicitAny: a group holds actions of any parameters; each is checked at its own call
export type ActionGroup = Record<string, Action<any, unknown>>;

export interface AppStore {
  dispatch: Dispatch;
  getState: GetState;
  subscribe(listener: () => void): () => void;
}

export type Reducer<S> = (state: S | undefined, action: PlainAction) => S;

/** The shared state: thirty slices, each owned by one reducer. The order is the order in which they take an action. */
export interface RootState {
  analytics: Record<string, never>;
  loaded: Record<string, boolean>;
  inAppUpdate: InAppUpdateSlice;
  dev: DevSlice;
  dictionariesGeo: DictionariesGeoSlice;
  options: OptionsSlice;
  story: StorySlice;
  app: AppSlice;
  user: UserSlice;
  promo: PromoSlice;
  credit: CreditSlice;
  chat: ChatSlice;
  report: ReportSlice;
  nav: Record<string, never>;
  searcher: SearcherSlice;
  tesla: LandingSlice;
  chery: LandingSlice;
  wallet: WalletSlice;
  polls: PollsSlice;
  favorites: FavoritesSlice;
  ad: AdSlice;
  news: NewsSlice;
  employee: EmployeeSlice;
  dictionaries: DictionariesSlice;
  searchsub: SearchsubSlice;
  captcha: CaptchaSlice;
  lastActionType: string;
  actionHistory: Record<string, true>;
  orderInfo: OrderInfoSlice;
  secondCall: SecondCallSlice;
}

/** The slices that are records of members. */
export type SliceName = Exclude<keyof RootState, "lastActionType">;
