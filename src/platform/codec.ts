import "react-native-get-random-values";
import { fromBase64, toBase64 } from "./base64";
import type { Cipher, Codec } from "./types";
import { uuid1, uuid4 } from "./uuid";

const NONCE_LENGTH = 12;

const jwtClaims = (token: string): Record<string, unknown> => {
  const payload = token.split(".")[1] ?? "";
  const claims: unknown = JSON.parse(
    new TextDecoder().decode(fromBase64(payload.replace(/-/g, "+").replace(/_/g, "/"))),
  );
  if (typeof claims !== "object" || claims === null) throw new Error("The token holds no claims");
  return Object.fromEntries(Object.entries(claims));
};

type Aes = typeof import("@noble/ciphers/aes.js");
let loaded: Aes | undefined;
const aes = (): Aes => {
  if (!loaded) throw new Error("The cipher isn't loaded");
  return loaded;
};

const loadCipher = async (): Promise<void> => {
  loaded ??= await import("@noble/ciphers/aes.js");
};

const cipher = (keyText: string): Cipher => {
  const encoder = new TextEncoder();
  const decoder = new TextDecoder();
  let derived: Uint8Array | undefined;
  const key = () => {
    // Derives a key of 128 bits from a string of any length, as in RFC 4615.
    derived ??= aes().cmac(encoder.encode(keyText), new Uint8Array(16));
    return derived;
  };
  return {
    name: "AES-128-GCM",
    encrypt(plain) {
      const nonce = crypto.getRandomValues(new Uint8Array(NONCE_LENGTH));
      const sealed = aes().gcm(key(), nonce).encrypt(encoder.encode(plain));
      const packed = new Uint8Array(NONCE_LENGTH + sealed.length);
      packed.set(nonce);
      packed.set(sealed, NONCE_LENGTH);
      return toBase64(packed);
    },
    decrypt(text) {
      const packed = fromBase64(text);
      return decoder.decode(aes().gcm(key(), packed.subarray(0, NONCE_LENGTH)).decrypt(packed.subarray(NONCE_LENGTH)));
    },
  };
};

export const codec: Codec = { jwtClaims, uuid1, uuid4, loadCipher, cipher };
