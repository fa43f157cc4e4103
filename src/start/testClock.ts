let now = Date.now();

/** Fake timers, on a clock that runs on from test to test: the guards against double presses outlive a test. */
export function startClock(): void {
  now += 1e6;
  jest.useFakeTimers({ now, doNotFake: ["setImmediate"] });
}
