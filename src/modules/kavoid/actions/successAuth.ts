import { Navigation } from "@/services/Navigation";
import { perUser } from "@/store/memory";
import type { Action } from "@/store/types";

interface Waiting {
  callback?: (() => unknown) | null;
}

interface Entry {
  callback(): unknown;
  /** The opening of the login screen that asks for it; undefined until one does. */
  login?: string;
}

/** What a guest was about to do when he was asked to sign in: he goes on as a user. */
const waiting = perUser<{ entries: Entry[] }>(() => ({ entries: [] }));

export const setActionForSuccessAuth: Action<Waiting> =
  ({ callback }) =>
  async () => {
    if (typeof callback === "function") waiting().entries.push({ callback, login: Navigation.getOpening("kavoid") });
  };

export const clearActionForSuccessAuth: Action<object> = () => async () => {
  waiting().entries = [];
};

/** Whoever closes the login without signing in has given up what he was asked for: it must not happen later, unseen. */
function forgetGivenUp(): void {
  const open = Navigation.getOpening("kavoid");
  const own = waiting();
  own.entries = own.entries.filter(({ login }) => login === undefined || login === open);
}

/** Whatever is to be done waits for the login that opens next, and for no later one. */
export function onLoginOpened(): void {
  forgetGivenUp();
  const login = Navigation.getOpening("kavoid");
  for (const entry of waiting().entries) entry.login = login;
}

/** To be called while the login is still open. */
export const onSignedIn = forgetGivenUp;

export const runActionForSuccessAuth: Action<object> = () => async () => {
  const own = waiting();
  const { entries } = own;
  own.entries = [];
  for (const { callback } of entries) void callback();
};
