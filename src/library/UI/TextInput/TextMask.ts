import { type Mask, resolveMask } from "./mask";

const type = {
  experience: "00",
  date: "00.00.0000",
  groupCode: "000-000",
  seriesAndNumber: "00 00 000000",
  phone: "+7 000 000 00 00",
  authPhone: "(000) 000-00-00",
  phoneKavo: "+7 (000) 000-00-00",
  countryPhone: "+7 (000) 000-00-00",
  gosNumber: "a 000 aa 00[0]",
  email:
    /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(?:\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|(?:[a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/,
  year: "0000",
} as const satisfies Record<string, Mask>;

const PHONES: readonly Mask[] = [type.phone, type.authPhone, type.phoneKavo];
const PHONE_DIGITS = 10;

/**
 * People write Russian numbers with 8 or +7 in front, and phones fill them in like that. Taken as the first digit of
 * the number itself, it would send a message to a stranger.
 */
function withoutTrunk(value: string, mask: Mask): string {
  let number = value.replace(/\D/g, "");
  if (!PHONES.includes(mask) || number.length <= PHONE_DIGITS) return value;
  while (number.length > PHONE_DIGITS && /^[78]/.test(number)) number = number.slice(1);
  return mask === type.authPhone ? number : `+7${number}`;
}

/**
 * Typed into a field that shows the country's code beside it, that digit gives itself away only with the last one:
 * mobile numbers begin with 9.
 */
export const hasTypedTrunk = (text: string, mask: Mask): boolean =>
  mask === type.authPhone && /^[78]9\d{9}$/.test(text.replace(/\D/g, ""));

const resolve = (value: string, mask: Mask) => resolveMask(withoutTrunk(value, mask), mask);

export const TextMask = {
  type,
  getMaskedValue(value: string | undefined, mask: Mask): string {
    const isTrunkAlone = value === "8" && PHONES.includes(mask);
    return isTrunkAlone ? "" : resolve(value ?? "", mask).text;
  },
  unmaskedValue: (value: string, mask: Mask): string => resolve(value, mask).typed,
  isComplete: (value: string, mask: Mask): boolean => resolve(value, mask).isComplete,
};
