import { Fragment, type ReactNode, useEffect, useRef, useState } from "react";

interface SequenceLooperProps<T> {
  elements: readonly T[];
  /** How long a step lasts, in milliseconds. */
  placementAppearanceTimeout: number;
  /** A placement without an element stays empty at this step. */
  renderPlacement(element: T | null, index: number): ReactNode;
}

/** Shows its elements one after another, then none, and starts over. */
export function SequenceLooper<T>({ elements, placementAppearanceTimeout, renderPlacement }: SequenceLooperProps<T>) {
  const { length } = elements;
  const [shown, setShown] = useState(0);
  const start = useRef<number>(undefined);
  useEffect(() => {
    if (length === 0) return;
    start.current ??= performance.now();
    const since = start.current;
    const step = () => {
      const steps = Math.floor((performance.now() - since) / placementAppearanceTimeout);
      setShown(steps % (length + 1));
      frame = requestAnimationFrame(step);
    };
    let frame = requestAnimationFrame(step);
    return () => cancelAnimationFrame(frame);
  }, [length, placementAppearanceTimeout]);
  return elements.map((element, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
    <Fragment key={index}>{renderPlacement(index < shown ? element : null, index)}</Fragment>
  ));
}
