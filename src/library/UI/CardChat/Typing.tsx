import { useEffect, useState } from "react";

const STEP_MS = 600;
const STEPS = 4;

/** Who is writing, with dots that come and go. */
export function Typing({ name }: { name?: string }) {
  const [step, setStep] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setStep((last) => (last + 1) % STEPS), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return `${name ? `${name} ` : ""}печатает${".".repeat(step)}`;
}
