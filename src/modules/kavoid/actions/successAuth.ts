import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";

interface Waiting {
  callback?: (() => unknown) | null;
}

interface Entry {
  callback(): unknown;
  /** The opening of the login screen that asks for it; undefined until one does. */
  login?: string;
}

/** What users were about to do when they were asked to sign in. */
// biome-ignore lint/plugin: a guest is asked, and goes on as a user; so does a user who signs in to another account
let waiting: Entry[] = [];

export const setActionForSuccessAuth: Action<Waiting> =
  ({ callback }) =>
  async () => {
    if (typeof callback !== "function") return;
    waiting.push({ callback });
    // Some places open it first. Behind other screens stands one that was for something else.
    if (Navigation.getTargetScreen() === "kavoid") waitForLogin();
  };

export const clearActionForSuccessAuth: Action<object> = () => async () => {
  waiting = [];
};

/** Whoever closes the login without signing in has given up what he was asked for: it must not happen later, unseen. */
function forgetGivenUp(): void {
  const open = Navigation.getOpening("kavoid");
  waiting = waiting.filter(({ login }) => login === undefined || login === open);
}

/** Whatever is to be done waits for the login that opens next, and for no later one. */
export function waitForLogin(): void {
  const login = Navigation.getOpening("kavoid");
  for (const entry of waiting) entry.login ??= login;
}

export function onLoginOpened(): void {
  forgetGivenUp();
  waitForLogin();
}

/** To be called while the login is still open. */
export const onSignedIn = forgetGivenUp;

export const runActionForSuccessAuth: Action<object> = () => async () => {
  const due = waiting;
  waiting = [];
  for (const { callback } of due) void callback();
};
