type Falsy = null | undefined | 0 | "" | false;

export const isNullable = (value: unknown): value is null | undefined => value === null || value === undefined;

export const isNotNullable = <T>(value: T): value is NonNullable<T> => !isNullable(value);

export const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** Unlike in JavaScript, NaN is not falsy here. */
export const isFalsy = (value: unknown): value is Falsy =>
  isNullable(value) || value === 0 || value === "" || value === false;

export const isNotFalsy = <T>(value: T): value is Exclude<T, Falsy> => !isFalsy(value);
