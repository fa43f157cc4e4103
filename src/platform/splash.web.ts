import type { LaunchScreen } from "./types";

const FADE_MS = 200;

export const splash: LaunchScreen = {
  keep: () => undefined,
  hide() {
    const element = document.getElementById("splash");
    if (!element) return;
    element.style.transition = `opacity ${FADE_MS}ms`;
    element.style.opacity = "0";
    element.style.pointerEvents = "none";
    setTimeout(() => element.remove(), FADE_MS);
  },
};
