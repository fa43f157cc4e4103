import { useEffect, useEffectEvent, useRef } from "react";

interface Countdown {
  /** Turning it off and on begins anew. */
  isOn: boolean;
  isPaused: boolean;
  /** Milliseconds. */
  duration: number;
  onEnd(): void;
}

/** Calls back once it has run for its duration; pauses don't count. */
export function useCountdown({ isOn, isPaused, duration, onEnd }: Countdown): void {
  const passed = useRef(0);
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (!isOn) passed.current = 0;
  }, [isOn]);
  useEffect(() => {
    if (!isOn || isPaused) return;
    const began = performance.now() - passed.current;
    const timer = setTimeout(end, Math.max(0, duration - passed.current));
    return () => {
      clearTimeout(timer);
      passed.current = performance.now() - began;
    };
  }, [isOn, isPaused, duration]);
}
