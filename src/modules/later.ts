import type { Action } from "@/store/types";

/** An action whose feature is still to come: it does nothing and gives the answer that its callers need. */
export function later<P = Record<never, never>>(): Action<P>;
export function later<P, R>(answer: R): Action<P, Promise<R>>;
export function later(answer?: unknown): Action<unknown, Promise<unknown>> {
  return () => async () => answer;
}
