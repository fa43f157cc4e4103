import { isNullable, isObject } from "../Utils/guards";

/** Gives an error key, or nothing for a value that will do. */
export type Validator = (value: unknown) => string | undefined;

/** Only texts and numbers have a text here; anything else can't come from a field and is taken for empty. */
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

/** Eight good signs in a row, and from there on a digit, a small and a capital letter. */
function isHardPassword(value: unknown): boolean {
  const text = textOf(value);
  const start = text.search(/[A-Za-z\d!@#$%^&*]{8}/);
  return start >= 0 && [/\d/, /[a-z]/, /[A-Z]/].every((sign) => sign.test(text.slice(start)));
}

const between = (min: number, max: number): Validator =>
  check((value) => numberOf(value) > min && numberOf(value) <= max, "not more than");

/** The checks of form fields. They look only at the ends or at single signs, so no text can keep them busy. */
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
  validateName: check((value) => /^[a-zа-яё][a-zа-яё\s]*$/.test(textOf(value).toLowerCase()), "notValidName"),
  /** Tells whether the name is valid, unlike the others. */
  validateNameSub: (value: unknown): boolean => {
    const text = textOf(value);
    return text.length < 250 && /^[а-яё][а-яё\s-]*$/.test(text.toLowerCase());
  },
  validatePhone: hasDigits(11, "notValidPhone"),
  validateDate: matches(/^\d\d\.\d\d\.\d{4}$/, "notValidDate"),
  validateDriverLicense: hasDigits(10, "notValidateDriverLicense"),
};

/** One validator of several: the first error counts, and the others aren't asked. */
export const validatorCombiner =
  (...validators: Validator[]): Validator =>
  (value) => {
    for (const validate of validators) {
      const error = validate(value);
      if (error) return error;
    }
    return undefined;
  };
