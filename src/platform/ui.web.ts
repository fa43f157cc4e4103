import type { Toolkit } from "./types";

const nothing = () => undefined;

export const ui: Toolkit = {
  /** Browsers of phones would otherwise enlarge some of the text. */
  noFontScaling() {
    document.documentElement.style.setProperty("-webkit-text-size-adjust", "100%");
    document.documentElement.style.setProperty("text-size-adjust", "100%");
  },
  layoutAnimationsOff: nothing,
  // React itself renders all updates of one task at once.
  batch: (update) => update(),
  measure(view, callback) {
    if (!(view instanceof Element)) return;
    setTimeout(() => {
      const { left, top, width, height } = view.getBoundingClientRect();
      const parent = view.parentElement?.getBoundingClientRect();
      callback({ x: left - (parent?.left ?? 0), y: top - (parent?.top ?? 0), width, height, pageX: left, pageY: top });
    }, 0);
  },
  async measureIn(ancestor, view) {
    const isShown = (node: unknown): node is Element => node instanceof Element && node.isConnected;
    if (!isShown(ancestor) || !isShown(view)) return Promise.reject();
    const { left, top, width, height } = view.getBoundingClientRect();
    const outer = ancestor.getBoundingClientRect();
    // As on phones, the position doesn't depend on how far the ancestor is scrolled.
    return {
      left: left - outer.left + ancestor.scrollLeft,
      top: top - outer.top + ancestor.scrollTop,
      width,
      height,
    };
  },
  muteConsole() {
    console.log = nothing;
    console.info = nothing;
  },
};
