import type { Action } from "@/store/types";

interface Waiting {
  callback?: (() => unknown) | null;
}

/** What users were about to do when they were asked to sign in. */
let waiting: (() => unknown)[] = [];

export const setActionForSuccessAuth: Action<Waiting, void> =
  ({ callback }) =>
  () => {
    if (typeof callback === "function") waiting.push(callback);
  };

export const clearActionForSuccessAuth: Action<object, void> = () => () => {
  waiting = [];
};

export const runActionForSuccessAuth: Action<object, void> = () => () => {
  for (const callback of waiting) void callback();
  waiting = [];
};
