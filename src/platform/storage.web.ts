// Defines how scripts are loaded: nothing else has imported this package when the storage is opened.
import "expo";
import { hasOpenedBefore, openDatabase, transact } from "./browser/database";
import { codec } from "./codec";
import type { KeyValueStorage } from "./types";

const put = (entries: Record<string, string>): Promise<void> =>
  transact("entries", "readwrite", (store) => {
    for (const [key, value] of Object.entries(entries)) store.put(value, key);
    // An open transaction would be lost if the window were closed now.
    store.transaction.commit();
    return () => undefined;
  });

/** If the browser stores nothing, reads find nothing, as at the first start; only writes reject. */
export const storage: KeyValueStorage = {
  open() {
    openDatabase().catch(() => undefined);
    // What was stored is to be decrypted soon. The cipher's script needs no other, so it comes before the shared code.
    if (hasOpenedBefore()) codec.loadCipher().catch(() => undefined);
  },
  get: (key) =>
    transact("entries", "readonly", (store) => {
      const value: IDBRequest<string | undefined> = store.get(key);
      return () => value.result ?? null;
    }).catch(() => null),
  set: (key, value) => put({ [key]: value }),
  remove: (key) =>
    transact("entries", "readwrite", (store) => {
      store.delete(key);
      store.transaction.commit();
      return () => undefined;
    }),
  all: () =>
    transact("entries", "readonly", (store) => {
      const keys = store.getAllKeys();
      const values: IDBRequest<string[]> = store.getAll();
      return () => Object.fromEntries(keys.result.map((key, index) => [String(key), values.result[index]]));
    }).catch(() => ({})),
  setMany: put,
};
