import { log } from "@/library/log";
import type { Off } from "@/platform/types";
import type { TurbineEvents } from "@/services/Socket";
import type { MethodRegistry } from "@/store/methods";
import type { Action, AppStore, RootState } from "@/store/types";

type Story = RootState["story"]["storyList"][string];

/** The chat's live channel, as far as the start of the app deals with it. */
export interface ChatSocket {
  /** Average answer time of each call in milliseconds. */
  readonly mapTimeRequest?: Record<string, number>;
  /** Makes a client for the stored token; without a token there is none. */
  initSocketChat(): Promise<void>;
  getTurbine(): { connect(): void } | undefined;
  setOnEvent<Event extends keyof TurbineEvents>(event: Event, handler: TurbineEvents[Event]): void;
  setRefresh(handler: () => Promise<void>): void;
  setListenerError(handler: (error: object) => void): void;
  logoutClient(): void;
}

/** What the app service needs of features, which it can't import. Start-up fills it in. */
export interface AppConnections {
  socket: ChatSocket;
  /** In the order in which the stories are shown. */
  slStoryList(state: RootState): readonly Pick<Story, "id" | "viewed" | "appShowOnStartup">[];
}

/** What the parts of the app service share. */
export interface AppContext {
  readonly store: AppStore;
  /** The action groups of all features. */
  readonly func: MethodRegistry;
  readonly connections: Partial<AppConnections>;
  /** The next time that the app becomes active counts as a return. */
  isAppBackground: boolean;
  isRunListenerChangeStateApp: boolean;
  appStatusListener?: Off;
  /** The chat is connected from several places at about the same time: they share one client. */
  chatInMaking?: Promise<void>;
}

export const run = <Params extends object, Answer>(
  { store, func }: AppContext,
  action: Action<Params, Answer>,
  params: Params,
): Answer => store.dispatch(action(params, func));

export type Step = Action<Record<never, never>, unknown>;

/**
 * None waits for another, so that one without an answer holds nothing back. Rejects once all have ended, if one has
 * failed.
 */
export async function runSideBySide(app: AppContext, steps: readonly Step[]): Promise<void> {
  await allEnded(steps.map(async (step) => run(app, step, {})));
}

/** Waits for all of them, also when one fails; then rejects with the first failure. */
export async function allEnded(works: readonly Promise<unknown>[]): Promise<void> {
  await Promise.allSettled(works);
  await Promise.all(works);
}

/** For work that nobody waits for: its failure is only logged. */
export function runAside(name: string, work: Promise<unknown>): void {
  work.catch((error: unknown) => log("@app", `error ${name}`, error));
}
