const DAMPING = 13;
const STEPS = 24;

/** Duration of the spring in milliseconds. */
export const SPRING_MS = 700;

/** Easing of a lively spring (friction 4) from 0 to 1, sampled in equal steps: it overshoots and settles. */
export function springOf(tension: number) {
  const stiffness = (tension - 30) * 3.62 + 194;
  const decay = DAMPING / 2;
  const frequency = Math.sqrt(stiffness - decay ** 2);
  const at = (step: number) => {
    if (step === STEPS) return 1;
    const seconds = (step / STEPS) * (SPRING_MS / 1000);
    const swing = Math.cos(frequency * seconds) + (decay / frequency) * Math.sin(frequency * seconds);
    return Number((1 - Math.exp(-decay * seconds) * swing).toFixed(3));
  };
  return { steps: Array.from({ length: STEPS + 1 }, (_, step) => at(step)) };
}

export const springCurve = springOf(120);
