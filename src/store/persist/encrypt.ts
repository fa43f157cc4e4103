import { log } from "@/library/log";
import { untilLoaded } from "@/library/Utils/timing";
import { appState } from "@/platform/appState";
import { codec } from "@/platform/codec";
import { secure } from "@/platform/secure";
import type { Cipher } from "@/platform/types";

const KEY_ITEM = "mnwsaXiyirggFxf";
const ATTEMPTS = 5;
const PAUSE = 200;

/** An empty text when there is none, or a damaged one. */
function parseKey(secret: string | null): string {
  try {
    const key: unknown = JSON.parse(secret ?? "null");
    return typeof key === "string" ? key : "";
  } catch {
    return "";
  }
}

let loading: Promise<void> | undefined;
/** What is encrypted or decrypted waits for this. */
export const loadCipherCode = (): Promise<void> => {
  loading ??= untilLoaded(codec.loadCipher);
  return loading;
};

/** A key counts only once it is stored: what it encrypts must be readable at the next start. */
async function readOrMakeKey(): Promise<string> {
  const stored = parseKey(await secure.read(KEY_ITEM));
  if (stored) return stored;
  const key = codec.uuid1();
  await secure.write(KEY_ITEM, KEY_ITEM, JSON.stringify(key));
  return key;
}

/**
 * The cipher of the stored state; undefined when the key store fails. A push may start the app on a locked phone, where
 * no item can be read: then this waits until the user is there, since his tokens can't be read either.
 */
export async function loadCipher(): Promise<Cipher | undefined> {
  for (let left = ATTEMPTS; left > 0; ) {
    try {
      return codec.cipher(await readOrMakeKey());
    } catch {
      if (left === ATTEMPTS) log.warn("@storage", "the key of the stored state can't be read");
    }
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    if (appState.isActive()) left -= 1;
  }
  return undefined;
}

/** For a key store that can't give the key: nothing that it has encrypted is left, so the next start makes a new one. */
export const forgetCipher = (): Promise<void> => secure.remove(KEY_ITEM);

/** How a member of a slice changes on its way to its stored entry and back. */
export interface ValueTransform {
  write(value: unknown, member: string): unknown;
  read(stored: unknown, member: string): unknown;
}

export const encryptedDataRegex = /^(.+?);;encrypted;;(.+)$/im;

export const formatEncryptedString = (cipherText: string, name: string): string => `${cipherText};;encrypted;;${name}`;

type EncryptMetadata = { isEncrypted: false } | { isEncrypted: true; encryptedString: string; algorithm: string };

export function getEncryptMetadata(stored: unknown): EncryptMetadata {
  if (typeof stored !== "string" || !encryptedDataRegex.test(stored)) return { isEncrypted: false };
  const [encryptedString, , algorithm] = stored.split(";;");
  return { isEncrypted: true, encryptedString, algorithm };
}

/** Encrypts all members but those in `options`. Throws when a member can't be encrypted or decrypted. */
export function EncryptTransform({ options, algorithm }: { options: string[]; algorithm: Cipher }): ValueTransform {
  return {
    write(value, member) {
      if (options.includes(member) || value === undefined || value === null || Number.isNaN(value)) return value;
      const json = JSON.stringify(value);
      if (json === undefined) throw new Error("The value has no JSON text");
      return formatEncryptedString(algorithm.encrypt(json), algorithm.name);
    },
    read(stored, member) {
      if (options.includes(member)) return stored;
      const metadata = getEncryptMetadata(stored);
      return metadata.isEncrypted ? JSON.parse(algorithm.decrypt(metadata.encryptedString)) : stored;
    },
  };
}
