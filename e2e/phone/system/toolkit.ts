/** The toolkit's own modules that the phone calls. */
interface Callable {
  RCTDeviceEventEmitter(): { emit(event: string, detail?: unknown): void };
}
const callable: Partial<Callable> = {};

export const register = (name: string, make: unknown) => Object.assign(callable, { [name]: make });

/** An event of the system for React Native's own modules, such as "url". */
export const tellAll = (event: string, detail?: unknown) => callable.RCTDeviceEventEmitter?.().emit(event, detail);
