// Defines `__loadBundleAsync`, which otherwise isn't there until another module happens to import this package.
import "expo";
import { page } from "./browser/page";
import type { AppWindow } from "./types";

type LoadScript = (address: string) => Promise<void>;

const bundler: typeof globalThis & { __loadBundleAsync?: LoadScript } = globalThis;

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
    const address = document.querySelector<HTMLMetaElement>("meta[name=shared-code]")?.content;
    const load = bundler.__loadBundleAsync;
    if (!address || !load) return;
    // One after the other: a module that has once run without its dependencies keeps failing until the app is reloaded.
    bundler.__loadBundleAsync = async (script) => {
      await load(address);
      await load(script);
    };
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
