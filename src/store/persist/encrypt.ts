import type { Cipher } from "@/platform/types";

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

/** Encrypts all members but those in `options`. Raises when a member can't be encrypted, or not be read back. */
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
