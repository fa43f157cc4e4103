import { useEffect, useRef } from "react";

/** Tells what was begun in a step whether the user still has it before him. */
export function useIsShown(): () => boolean {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return () => isOpen.current;
}
