// Defines `__loadBundleAsync`, which otherwise isn't there until another module happens to import this package.
import "expo";
import { page } from "./browser/page";
import type { AppWindow } from "./types";

type LoadScript = (address: string) => Promise<void>;

const bundler: typeof globalThis & { __loadBundleAsync?: LoadScript } = globalThis;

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
  reload: () => new Promise(() => page.location.reload()),
  askBeforeClose: (isBusy) =>
    window.addEventListener("beforeunload", (event) => {
      if (isBusy()) event.preventDefault();
    }),
};
