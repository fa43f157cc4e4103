/**
 * The payload of each action type; undefined for a type without one. Declare it beside the type:
 *
 *     declare module "@/store/payloads" {
 *       interface Payloads {
 *         [COMPARE_OPEN]: { ids: string[] };
 *         [COMPARE_CLOSE]: undefined;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the owners of the types
export interface Payloads {}

/** The payloads of requests that begin and fail without one, by what each brings when it succeeds. */
export type RequestPayloads<Answers extends object> = {
  [Type in keyof Answers | `${keyof Answers & string}_FAILD`]: undefined;
} & { [Type in keyof Answers & string as `${Type}_SUCCESS`]: Answers[Type] };

export type ActionType = keyof Payloads;

type Readable = {
  [T in ActionType]: [Payloads[T]] extends [undefined]
    ? Record<never, never>
    : undefined extends Payloads[T]
      ? Partial<NonNullable<Payloads[T]>>
      : Payloads[T];
};

/** A payload as reducers and effects get it: an empty record when the action has none. */
export type Payload<T extends ActionType = ActionType> = Readable[T];

/** An action as it is dispatched. */
export type ActionOf<T extends ActionType> = { type: T } & (undefined extends Payloads[T]
  ? { payload?: Payloads[T] }
  : { payload: Payloads[T] });

/**
 * The types that begin a request. One that ends it is declared, too: the same with `_SUCCESS`, `_FAILED` or, as some are
 * written, `_FAILD` behind it. Only these can be `busy`: another end would leave the spinner for ever.
 */
export type RequestType = {
  [T in ActionType]: [Extract<ActionType, `${T}_${"SUCCESS" | "FAILED" | "FAILD"}`>] extends [never] ? never : T;
}[ActionType];
