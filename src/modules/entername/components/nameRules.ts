import type { NameField } from "../selectors";

export type Names = Record<NameField, string>;

const NAME = /^[А-ЯЁа-яё\-\s]{2,25}$/;

/** Which names the server wouldn't take. Only the first one is needed. */
export const findWrong = (names: Names): NameField[] =>
  (["firstName", "lastName", "middleName"] as const).filter((field) => {
    const isMissing = !names[field] && field !== "firstName";
    return !isMissing && !NAME.test(names[field]);
  });
