// Defines `__loadBundleAsync`, which otherwise isn't there until another module happens to import this package.
import "expo";
import { page } from "./browser/page";
import { untilIdle } from "./idle";
import type { AppWindow } from "./types";

declare global {
  var __loadBundleAsync: (script: string) => Promise<void>;
}

/** Brings the script of an `import()`, each only once. */
const load = globalThis.__loadBundleAsync;

/** What the start does without, as the built page names it: first what several screens share. */
const laterScripts = document.querySelector<HTMLMetaElement>("meta[name=later-scripts]")?.content.split(" ") ?? [];

/** A script that a new release has taken from the server fails like one that the network has lost. */
async function loadScript(script: string, onGone: () => Promise<unknown>): Promise<void> {
  try {
    await load(script);
  } catch (error) {
    const answer = await fetch(script, { method: "HEAD" }).catch(() => undefined);
    if (answer?.status === 404) await onGone();
    throw error;
  }
}

/** Without a network the browser would put a page of its own in the app's place. */
async function untilOnline(): Promise<void> {
  if (navigator.onLine) return;
  const cover = document.createElement("div");
  cover.id = "offline";
  cover.textContent = "Отсутствует интернет-соединение";
  document.body.replaceChildren(cover);
  await new Promise((resolve) => window.addEventListener("online", resolve, { once: true }));
}

export const appWindow: AppWindow = {
  loadSharedCode() {
    const [shared] = laterScripts;
    if (!shared) return;
    // What a page lacks that was just loaded anew, the newest release lacks, too.
    let mayRenew = page.performance.navigation.type !== PerformanceNavigation.TYPE_RELOAD;
    const renew = async () => {
      if (!mayRenew) return;
      mayRenew = false;
      await appWindow.reload();
    };
    // One after the other: a module that has once run without its dependencies keeps failing until the app is reloaded.
    globalThis.__loadBundleAsync = async (script) => {
      await loadScript(shared, renew);
      await loadScript(script, renew);
    };
  },
  async fetchCode() {
    for (const script of laterScripts) {
      await untilIdle();
      await loadScript(script, () => new Promise(() => {}));
    }
  },
  async reload() {
    await untilOnline();
    await new Promise(() => page.location.reload());
  },
  askBeforeClose: (isBusy) =>
    window.addEventListener("beforeunload", (event) => {
      if (isBusy()) event.preventDefault();
    }),
};
