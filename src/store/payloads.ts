/**
 * What each action type carries; "undefined" stands for nothing. Whoever owns a type declares this beside it:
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

export type ActionType = keyof Payloads;

type Readable = {
  [T in ActionType]: [Payloads[T]] extends [undefined]
    ? Record<never, never>
    : undefined extends Payloads[T]
      ? Partial<NonNullable<Payloads[T]>>
      : Payloads[T];
};

/** A payload as those get it who react to the action: an empty record when the action carries nothing. */
export type Payload<T extends ActionType = ActionType> = Readable[T];

/** An action as its sender writes it. */
export type ActionOf<T extends ActionType> = { type: T } & (undefined extends Payloads[T]
  ? { payload?: Payloads[T] }
  : { payload: Payloads[T] });
