import { log } from "@/library/log";
import type { Off } from "@/platform/types";
import type { MethodRegistry } from "@/store/methods";
import type { Action, AppStore } from "@/store/types";
import type { AppConnections } from "./connections";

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
  /** Several roads connect the chat at about the same time: they share one client. */
  chatInMaking?: Promise<void>;
}

export const run = <Params extends object, Answer>(
  { store, func }: AppContext,
  action: Action<Params, Answer>,
  params: Params,
): Answer => store.dispatch(action(params, func));

type Step = Action<Record<never, never>, unknown>;

/** Each action waits for the one before; one that fails ends the chain. */
export async function runInOrder(app: AppContext, steps: readonly Step[]): Promise<void> {
  for (const step of steps) await run(app, step, {});
}

/** For what nobody waits for: its failure is logged and goes no further. */
export function runAside(name: string, work: Promise<unknown>): void {
  work.catch((error: unknown) => log("@app", `error ${name}`, error));
}
