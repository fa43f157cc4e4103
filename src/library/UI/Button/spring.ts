const STIFFNESS = 520;
const DAMPING = 13;
const STEPS = 24;

/** How long the spring moves, in milliseconds. */
export const SPRING_MS = 700;

/** The way of a lively spring (tension 120, friction 4) from 0 to 1, in equal steps: it overshoots and settles. */
export const springCurve = {
  steps: Array.from({ length: STEPS + 1 }, (_, step) => {
    if (step === STEPS) return 1;
    const seconds = (step / STEPS) * (SPRING_MS / 1000);
    const decay = DAMPING / 2;
    const frequency = Math.sqrt(STIFFNESS - decay ** 2);
    const swing = Math.cos(frequency * seconds) + (decay / frequency) * Math.sin(frequency * seconds);
    return Number((1 - Math.exp(-decay * seconds) * swing).toFixed(3));
  }),
};
