import { useEffect, useRef } from "react";

/** One timer for a component: a new start takes the place of the last one, and none outlives the component. */
export function useTimer() {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    start(run: () => void, ms: number) {
      clearTimeout(timer.current);
      timer.current = setTimeout(run, ms);
    },
    stop: () => clearTimeout(timer.current),
  };
}
