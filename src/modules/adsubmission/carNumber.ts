import { TextMask } from "@/library/Utils/TextMask";

/** Latin letters and digits, without the letters that look like digits. */
export const VIN_NUMBER_REGEX = /^[A-HJ-NPR-Z\d]{17}$/i;
export const BODY_NUMBER_REGEX = /^[A-Z\d-]{9,12}$/i;
export const VIN_LENGTH = 17;

/** By what the user names his car. A body number is typed where a VIN would be. */
export type IdentifierType = "regNumber" | "vin";
type CarNumber = { regNumber: string } | { vin: string } | { bodyNumber: string };

/** A plate with the shortest region, and with the longest. */
const PLATE_LENGTH = 11;
export const LONGEST_PLATE = 12;

/** Plates have only the letters that look the same in both alphabets. */
export const maskPlate = (typed: string): string =>
  TextMask.getMaskedValue(typed.toLowerCase().replace(/[^авекмнорстух\d]/g, ""), TextMask.type.gosNumber);

const TOO_SHORT = { error: "Введите номер полностью" };

/** What the server can be asked about, or what is wrong with the number. */
export function readCarNumber(type: IdentifierType, typed: string): { number: CarNumber } | { error: string } {
  const text = typed.toUpperCase();
  if (type === "regNumber") {
    return typed.length < PLATE_LENGTH ? TOO_SHORT : { number: { regNumber: text.replace(/\s/g, "") } };
  }
  if (typed.length === VIN_LENGTH) {
    return VIN_NUMBER_REGEX.test(typed)
      ? { number: { vin: text } }
      : { error: "VIN может состоять только из цифр и латинских букв" };
  }
  if (typed.length < 9 || typed.length > 12) return TOO_SHORT;
  return BODY_NUMBER_REGEX.test(typed)
    ? { number: { bodyNumber: text } }
    : { error: "Номер кузова может состоять только из цифр, латинских букв и дефиса" };
}
