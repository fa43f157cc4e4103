import { TRANSITION_MS } from "./tokens";
import type { ScreenOptions } from "./types";

export type Manner = "push" | "modal" | "back";

const FRAMES: Record<Manner, Keyframe[]> = {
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

/** Moves a screen into place; done at once for a user who wants no motion. */
export async function enter(element: Element, manner: Manner, { animations }: ScreenOptions): Promise<void> {
  const transition = manner === "modal" ? animations?.showModal : animations?.push;
  const isStill = window.matchMedia?.("(prefers-reduced-motion: reduce)").matches ?? true;
  if (isStill || transition?.enabled === false) return;
  const alpha = manner === "back" ? undefined : transition?.alpha;
  const frames = alpha ? [{ opacity: alpha.from }, { opacity: alpha.to }] : FRAMES[manner];
  const animation = element.animate(frames, {
    duration: alpha?.duration ?? TRANSITION_MS,
    easing: alpha ? EASINGS[alpha.interpolation ?? "linear"] : "cubic-bezier(0.2, 0, 0, 1)",
  });
  // A cancelled animation has its element in place as well.
  await animation.finished.catch(() => {});
}
