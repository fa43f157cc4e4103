import { inTime } from "../inTime";

/** The app's one database in the browser. All of its tables are made at once, so any of them may open it first. */
const NAME = "velora";
const TABLES = ["entries", "secrets", "documents"] as const;
type Table = (typeof TABLES)[number];
/** Some browsers now and then never answer. That counts as a refusal, since the start of the app waits for it. */
const ANSWER_MS = 3000;

let connection: Promise<IDBDatabase> | undefined;

const connect = (): Promise<IDBDatabase> =>
  new Promise((resolve, reject) => {
    const request = indexedDB.open(NAME, 1);
    request.onupgradeneeded = () => {
      for (const table of TABLES) request.result.createObjectStore(table);
    };
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const database = request.result;
      // The browser may close it, and a newer version of the page may need it closed. The next call opens it again.
      database.onclose = () => {
        connection = undefined;
      };
      database.onversionchange = () => {
        database.close();
        connection = undefined;
      };
      resolve(database);
    };
  });

/** Rejects where the browser refuses to store anything, and then does so for as long as the page lives. */
export const openDatabase = (): Promise<IDBDatabase> => {
  connection ??= inTime(connect(), ANSWER_MS);
  return connection;
};

/** Runs `work` as one transaction: when it settles, all of its changes are stored or none is. */
export const transact = async <Result>(
  table: Table,
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => () => Result,
): Promise<Result> => {
  const database = await openDatabase();
  return new Promise((resolve, reject) => {
    const transaction = database.transaction(table, mode);
    const result = work(transaction.objectStore(table));
    transaction.oncomplete = () => resolve(result());
    transaction.onabort = () => reject(transaction.error);
  });
};
