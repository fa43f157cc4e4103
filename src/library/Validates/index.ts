import { isNullable, isObject } from "../Utils/guards";

/** Returns an error key, or undefined for a valid value. */
export type Validator = (value: unknown) => string | undefined;

/** Fields hold only texts and numbers; anything else counts as empty. */
const textOf = (value: unknown): string =>
  typeof value === "string" || typeof value === "number" ? String(value) : "";

const numberOf = (value: unknown): number =>
  isObject(value) || Array.isArray(value) || typeof value === "symbol" ? Number.NaN : Number(value);

const check =
  (isGood: (value: unknown) => unknown, key: string): Validator =>
  (value) =>
    isGood(value) ? undefined : key;

const matches = (pattern: RegExp, key: string): Validator => check((value) => pattern.test(textOf(value)), key);

const hasDigits = (count: number, key: string): Validator =>
  check((value) => textOf(value).replace(/\D/g, "").length === count, key);

const LOCAL_PART = String.raw`[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+"`;
const DOMAIN = String.raw`\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-z\d-]+\.)+[a-z]{2,}`;
const STRICT_EMAIL = new RegExp(`^(?:${LOCAL_PART})@(?:${DOMAIN})$`);

/** Eight allowed characters in a row, and from there on a digit, a lower-case and an upper-case letter. */
function isHardPassword(value: unknown): boolean {
  const text = textOf(value);
  const start = text.search(/[A-Za-z\d!@#$%^&*]{8}/);
  return start >= 0 && [/\d/, /[a-z]/, /[A-Z]/].every((sign) => sign.test(text.slice(start)));
}

const between = (min: number, max: number): Validator =>
  check((value) => numberOf(value) > min && numberOf(value) <= max, "not more than");

/** The validators of form fields. None of their patterns can backtrack for long, whatever the text. */
export const Validates = {
  required: check(Boolean, "Required"),
  isTrue: check(Boolean, "notTrue"),
  minLength: (length: number): Validator =>
    check((value) => value && textOf(value).length >= length, `Length should be greater than ${length}`),
  validateEmail: matches(/[\w.-]@\w+\.\w/, "notEmail"),
  validateEmailTop: check((value) => STRICT_EMAIL.test(textOf(value).toLowerCase()), "notEmail"),
  validateEmailSub: check((value) => {
    const text = textOf(value);
    return text.length < 100 && /^[\w.-]+@[a-z\dа-я]+\.[a-zа-я_]{2,4}$/.test(text.toLowerCase());
  }, "notEmail"),
  hardPas: check(isHardPassword, "need have hard"),
  compare: (other: unknown): Validator => check((value) => value === other, "not compare"),
  moreThan: (min: number): Validator => between(min, Number.POSITIVE_INFINITY),
  /** Above `min` and up to `max`. */
  fromTo: between,
  related: (others: readonly unknown[] = []): Validator =>
    check((value) => value || others.some(Boolean), "need any values"),
  /** Zeros alone are no answer. */
  requiredNotNull: check((value) => typeof value === "string" && value.trim().replaceAll("0", ""), "Required"),
  requiredNumAndNotNull: check((field) => isObject(field) && /[1-9]/.test(textOf(field.value)), "Required"),
  requiredNotNullable: check((value) => !isNullable(value), "Required"),
  withoutNotValidField: check((field) => !isObject(field) || !field.isNotValid, "isNotValid"),
  validateName: check((value) => /^[a-zа-яё][a-zа-яё\s-]*$/.test(textOf(value).toLowerCase()), "notValidName"),
  /** Returns true for a valid name, unlike the others. */
  validateNameSub: (value: unknown): boolean => {
    const text = textOf(value);
    return text.length < 250 && /^[а-яё][а-яё\s-]*$/.test(text.toLowerCase());
  },
  validatePhone: hasDigits(11, "notValidPhone"),
  validateDate: matches(/^\d\d\.\d\d\.\d{4}$/, "notValidDate"),
  validateDriverLicense: hasDigits(10, "notValidateDriverLicense"),
};

/** One validator of several: the first error is returned, and the rest don't run. */
export const validatorCombiner =
  (...validators: Validator[]): Validator =>
  (value) => {
    for (const validate of validators) {
      const error = validate(value);
      if (error) return error;
    }
    return undefined;
  };
