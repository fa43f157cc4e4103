/** Runs a call at once after a quiet time, and otherwise only the last one of each period, at its end. */
export function throttle<Argument>(run: (argument: Argument) => void, periodMs: number): (argument: Argument) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: { argument: Argument } | undefined;
  const endPeriod = () => {
    timer = undefined;
    if (!waiting) return;
    const { argument } = waiting;
    waiting = undefined;
    start(argument);
  };
  const start = (argument: Argument) => {
    timer = setTimeout(endPeriod, periodMs);
    run(argument);
  };
  return (argument) => {
    if (timer) waiting = { argument };
    else start(argument);
  };
}
