import { TRANSITION_MS } from "./constants";
import type { ScreenOptions } from "./types";

type Manner = "push" | "modal" | "back";

const KEYFRAMES: Record<Manner, Keyframe[]> = {
  push: [
    { transform: "translateX(30%)", opacity: 0 },
    { transform: "none", opacity: 1 },
  ],
  modal: [
    { transform: "translateY(12%)", opacity: 0 },
    { transform: "none", opacity: 1 },
  ],
  back: [
    { transform: "translateX(-6%)", opacity: 0.6 },
    { transform: "none", opacity: 1 },
  ],
};
const EASINGS = { accelerate: "ease-in", decelerate: "ease-out", linear: "linear" };

/** Animates a screen into place, unless the user prefers reduced motion. */
export async function enter(element: Element, manner: Manner, { animations }: ScreenOptions): Promise<void> {
  const transition = manner === "modal" ? animations?.showModal : animations?.push;
  const isStill = window.matchMedia?.("(prefers-reduced-motion: reduce)").matches ?? true;
  if (isStill || transition?.enabled === false) return;
  const alpha = manner === "back" ? undefined : transition?.alpha;
  const keyframes = alpha ? [{ opacity: alpha.from }, { opacity: alpha.to }] : KEYFRAMES[manner];
  const animation = element.animate(keyframes, {
    duration: alpha?.duration ?? TRANSITION_MS,
    easing: alpha ? EASINGS[alpha.interpolation ?? "linear"] : "cubic-bezier(0.2, 0, 0, 1)",
  });
  // If the animation is cancelled, the element is in place too.
  await animation.finished.catch(() => {});
}
