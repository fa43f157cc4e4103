import { TRANSITION_MS } from "./constants";
import type { ScreenOptions } from "./types";

type Manner = "push" | "modal";

const START: Record<Manner, string> = { push: "translateX(100%)", modal: "translateY(100%)" };
const EASINGS = { accelerate: "ease-in", decelerate: "ease-out", linear: "linear" };

/**
 * Slides a new screen into place, unless the user prefers reduced motion. It is solid all the way: the texts of two
 * screens would show through each other.
 */
export async function enter(element: Element, manner: Manner, { animations }: ScreenOptions): Promise<void> {
  const transition = manner === "modal" ? animations?.showModal : animations?.push;
  const isStill = window.matchMedia?.("(prefers-reduced-motion: reduce)").matches ?? true;
  if (isStill || transition?.enabled === false) return;
  const alpha = transition?.alpha;
  const keyframes = alpha
    ? [{ opacity: alpha.from }, { opacity: alpha.to }]
    : [{ transform: START[manner] }, { transform: "none" }];
  const animation = element.animate(keyframes, {
    duration: alpha?.duration ?? TRANSITION_MS,
    easing: alpha ? EASINGS[alpha.interpolation ?? "linear"] : "cubic-bezier(0.2, 0, 0, 1)",
  });
  // If the animation is cancelled, the element is in place too.
  await animation.finished.catch(() => {});
}
