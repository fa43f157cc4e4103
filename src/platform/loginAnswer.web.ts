import { links } from "./links";
import type { LoginAnswer } from "./types";

/** The window that waits for the answer to a login holds a lock of this name, and hears of it on a channel. */
const nameOf = (state: string) => `velora.login.${state}`;

export const loginAnswer: LoginAnswer = {
  address: `${window.location.origin}/auth`,
  expect(state, take) {
    if (!("locks" in navigator)) return;
    const name = nameOf(state);
    const channel = new BroadcastChannel(name);
    const wait = () =>
      new Promise<unknown>((resolve) => {
        channel.onmessage = ({ data }) => resolve(take(String(data)));
      });
    void navigator.locks.request(name, wait).finally(() => channel.close());
  },
  async handOver() {
    const link = await links.initialUrl();
    const query = new URLSearchParams(link?.split("?")[1]);
    const state = query.get("state");
    if (!state || !query.has("code") || !("locks" in navigator)) return;
    const name = nameOf(state);
    const { held = [] } = await navigator.locks.query();
    if (!held.some((lock) => lock.name === name)) return;
    new BroadcastChannel(name).postMessage(link);
    // The browser shows the window again from which this one was opened.
    window.top?.close();
    // Some browsers leave it open. Then the user goes on here, once he is signed in.
    await navigator.locks.request(name, () => undefined);
  },
};
