import type { Action } from "@/store/types";

interface Waiting {
  callback?: (() => unknown) | null;
}

/** What users were about to do when they were asked to sign in. */
// biome-ignore lint/plugin: a guest is asked, and goes on as a user
let waiting: (() => unknown)[] = [];

export const setActionForSuccessAuth: Action<Waiting> =
  ({ callback }) =>
  async () => {
    if (typeof callback === "function") waiting.push(callback);
  };

export const clearActionForSuccessAuth: Action<object> = () => async () => {
  waiting = [];
};

export const runActionForSuccessAuth: Action<object> = () => async () => {
  for (const callback of waiting) void callback();
  waiting = [];
};
