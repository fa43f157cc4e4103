import { openDatabase, transact } from "./browser/database";
import type { SecureItems } from "./types";

interface Sealed {
  nonce: Uint8Array<ArrayBuffer>;
  secret: ArrayBuffer;
}

const KEY = "key";
const itemOf = (service: string): string => `item/${service}`;

/** The key isn't extractable: even this code can only use it, not read it. */
const loadKey = async (): Promise<CryptoKey> => {
  // Only a first start has to write, and may leave others waiting.
  const known = await transact("secrets", "readonly", (store) => {
    const stored: IDBRequest<unknown> = store.get(KEY);
    return () => stored.result;
  });
  if (known instanceof CryptoKey) return known;
  const fresh = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
  return transact("secrets", "readwrite", (store) => {
    let key = fresh;
    const stored: IDBRequest<unknown> = store.get(KEY);
    stored.onsuccess = () => {
      // Another window may have stored its key first, and may have encrypted something with it by now.
      if (stored.result instanceof CryptoKey) key = stored.result;
      else store.put(fresh, KEY);
    };
    return () => key;
  });
};

const inMemory = (): SecureItems => {
  const items = new Map<string, string>();
  return {
    read: async (service) => items.get(service) ?? null,
    write: async (service, _user, secret) => {
      items.set(service, secret);
    },
    remove: async (service) => {
      items.delete(service);
    },
  };
};

const inDatabase = (): SecureItems => {
  let loading: Promise<CryptoKey> | undefined;
  const loadedKey = (): Promise<CryptoKey> => {
    loading ??= loadKey().catch((error) => {
      loading = undefined;
      throw error;
    });
    return loading;
  };
  /** Authenticates the name along with the secret, so that stored items can't be swapped for one another. */
  const cipher = (service: string, nonce: Uint8Array<ArrayBuffer>) => ({
    name: "AES-GCM",
    iv: nonce,
    additionalData: new TextEncoder().encode(service),
  });
  return {
    async read(service) {
      const sealed = await transact("secrets", "readonly", (store) => {
        const item: IDBRequest<Sealed | undefined> = store.get(itemOf(service));
        return () => item.result;
      });
      if (!sealed) return null;
      const key = await loadedKey();
      try {
        return new TextDecoder().decode(await crypto.subtle.decrypt(cipher(service, sealed.nonce), key, sealed.secret));
      } catch {
        // The item or its key is damaged: it will never be readable again.
        return null;
      }
    },
    async write(service, _user, text) {
      const nonce = crypto.getRandomValues(new Uint8Array(12));
      const key = await loadedKey();
      const secret = await crypto.subtle.encrypt(cipher(service, nonce), key, new TextEncoder().encode(text));
      const sealed: Sealed = { nonce, secret };
      await transact("secrets", "readwrite", (store) => {
        store.put(sealed, itemOf(service));
        store.transaction.commit();
        return () => undefined;
      });
    },
    remove: (service) =>
      transact("secrets", "readwrite", (store) => {
        store.delete(itemOf(service));
        store.transaction.commit();
        return () => undefined;
      }),
  };
};

/** If the browser stores nothing, secrets are kept in memory: the user stays signed in until the app is reloaded. */
let opened: Promise<SecureItems> | undefined;
const items = (): Promise<SecureItems> => {
  opened ??= openDatabase().then(inDatabase, inMemory);
  return opened;
};

export const secure: SecureItems = {
  read: async (service) => (await items()).read(service),
  write: async (service, user, secret) => (await items()).write(service, user, secret),
  remove: async (service) => (await items()).remove(service),
};
