// Brings the loader of scripts, which otherwise comes with the first use of something else.
import "expo";

type LoadScript = (address: string) => Promise<void>;

const bundler: typeof globalThis & { __loadBundleAsync?: LoadScript } = globalThis;

/**
 * The code that several screens share is a script of its own, which the first screen does without. The page only names
 * it; it comes before the first script that is loaded later.
 */
export const sharedCode = {
  loadFirst(): void {
    const address = document.querySelector<HTMLMetaElement>("meta[name=shared-code]")?.content;
    const load = bundler.__loadBundleAsync;
    if (!address || !load) return;
    // One after the other: a module that once ran without what it needs fails for as long as the page lives.
    bundler.__loadBundleAsync = async (script) => {
      await load(address);
      await load(script);
    };
  },
};
