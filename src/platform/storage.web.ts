import { openDatabase, transact } from "./browser/database";
import type { KeyValueStorage } from "./types";

const put = (entries: Record<string, string>): Promise<void> =>
  transact("entries", "readwrite", (store) => {
    for (const [key, value] of Object.entries(entries)) store.put(value, key);
    // A page that closes now would take an open transaction with it.
    store.transaction.commit();
    return () => undefined;
  });

/** Where the browser stores nothing, every start is a first start: reads find nothing, only writes fail. */
export const storage: KeyValueStorage = {
  open: () => void openDatabase().catch(() => undefined),
  get: (key) =>
    transact("entries", "readonly", (store) => {
      const value: IDBRequest<string | undefined> = store.get(key);
      return () => value.result ?? null;
    }).catch(() => null),
  set: (key, value) => put({ [key]: value }),
  remove: (key) =>
    transact("entries", "readwrite", (store) => {
      store.delete(key);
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
