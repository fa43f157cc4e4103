import { useEffect, useRef } from "react";

/** One timer per component: starting it again replaces the previous one, and unmounting clears it. */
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
