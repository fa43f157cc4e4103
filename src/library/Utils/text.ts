import { fromBase64, toBase64 } from "@/platform/base64";
import { uuid1 } from "@/platform/uuid";

const LATIN = new Map(
  Object.entries({
    а: "a",
    б: "b",
    в: "v",
    г: "g",
    д: "d",
    е: "e",
    ё: "e",
    ж: "j",
    з: "z",
    и: "i",
    й: "y",
    к: "k",
    л: "l",
    м: "m",
    н: "n",
    о: "o",
    п: "p",
    р: "r",
    с: "s",
    т: "t",
    у: "u",
    ф: "f",
    х: "h",
    ц: "c",
    ч: "ch",
    ш: "sh",
    щ: "shch",
    ы: "y",
    э: "e",
    ю: "u",
    я: "ya",
    " ": "-",
    _: "-",
    "(": "",
    ")": "",
    "«": '"',
    "»": '"',
  }),
);

type Text = string | null | undefined;

export const rusToLatin = (text: Text): string =>
  Array.from(
    (text || "").replace(/[ъь]/g, "").replaceAll("й", "i").trim().toLowerCase(),
    (sign) => LATIN.get(sign) ?? sign,
  ).join("");

export const firstLetterCaps = (text: Text): string => (text ? text.charAt(0).toUpperCase() + text.slice(1) : "");

/** Names begin anew behind a hyphen. */
export const capitalLetter = (text: Text): string =>
  (text ?? "").toLowerCase().replace(/(?:^|-)./g, (start) => start.toUpperCase());

/** A licence plate in its groups: "A 123 BC | 77". */
export const getDRZ = (plate: Text): string =>
  plate ? `${plate.slice(0, 1)} ${plate.slice(1, 4)} ${plate.slice(4, 6)} | ${plate.slice(6)}` : "";

export const getNumberRegion = (digits: Text): string => `8${digits || "0000000"}`;

/** Whether the pattern is found anywhere in the value's text. A broken pattern is found nowhere. */
export function checkReg(value: unknown, pattern: string): boolean {
  try {
    return new RegExp(pattern).test(String(value));
  } catch {
    return false;
  }
}

export const joinStrings = (separator: string, ...parts: (string | number | null | undefined)[]): string =>
  parts.join(separator);

/** Decodes base64 of a JSON text. Throws on anything else. */
export const fromEncode = <Value = unknown>(text: string): Value =>
  JSON.parse(new TextDecoder().decode(fromBase64(text)));

/** Encodes a value as base64 of its JSON text. */
export const fromDecode = (value: unknown): string => toBase64(new TextEncoder().encode(JSON.stringify(value)));

export const getUniqueId = (): string => uuid1();

export const getRandomColor = (): string =>
  `#${Array.from({ length: 6 }, () => "0123456789ABCDEF"[Math.floor(Math.random() * 16)]).join("")}`;
