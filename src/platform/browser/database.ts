/**
 * The app's only database in the browser. It is created with all of its tables, so any of their users may open it
 * first.
 */
const NAME = "velora";
const TABLES = ["entries", "secrets", "documents"] as const;
type Table = (typeof TABLES)[number];
/** Some browsers occasionally never answer, but do when asked again. */
const PATIENCE_MS = 3000;
const TICK_MS = 100;
/** The start waits for this. A first one can do without; any other would lose the user his login. */
const ATTEMPTS = { first: 1, later: 10 };
const OPENED_ENTRY = "velora.database";

/** A page that the browser has frozen, or a window that hangs, may keep a table to itself. */
const PATIENCE_FOR_READS_MS = 9000;

/** While the app itself is busy the browser can't answer: then only one tick passes, however long that takes. */
async function losePatience(afterMs: number): Promise<undefined> {
  for (let passed = 0; passed < afterMs; passed += TICK_MS) {
    await new Promise((resolve) => setTimeout(resolve, TICK_MS));
  }
}

/** False at the first start. */
export function hasOpenedBefore(): boolean {
  try {
    return localStorage.getItem(OPENED_ENTRY) !== null;
  } catch {
    return false;
  }
}

function rememberOpening(): void {
  try {
    localStorage.setItem(OPENED_ENTRY, "1");
  } catch {
    // Then each start counts as the first.
  }
}

let connection: Promise<IDBDatabase> | undefined;
let hasOpened = false;

const connect = (): Promise<IDBDatabase> =>
  new Promise((resolve, reject) => {
    const request = indexedDB.open(NAME, 1);
    request.onupgradeneeded = () => {
      for (const table of TABLES) request.result.createObjectStore(table);
    };
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const database = request.result;
      // The browser may close it, or another window with a newer version of the app may need it closed. The next call
      // reopens it.
      database.onclose = () => {
        connection = undefined;
      };
      database.onversionchange = () => {
        database.close();
        connection = undefined;
      };
      rememberOpening();
      resolve(database);
    };
  });

const begun = new Set<IDBTransaction>();
let isLeft = false;

function leave(): void {
  isLeft = true;
  for (const transaction of begun) {
    try {
      transaction.abort();
    } catch {
      // It is being committed, which the browser does without the page.
    }
  }
}
function comeBack(): void {
  isLeft = false;
}

/**
 * Safari keeps a page that is left as it stands. What it has begun would make all later pages wait, so that ends with the
 * page, and begins anew once the user is back. So does what others begin when they hear that the page is left.
 */
function letGoWhenLeft(): void {
  if (!navigator.vendor.startsWith("Apple")) return;
  window.addEventListener("pagehide", leave, true);
  window.addEventListener("pageshow", comeBack, true);
}
const untilBack = () => new Promise((resolve) => window.addEventListener("pageshow", resolve, { once: true }));

async function run<Result>(
  database: IDBDatabase,
  tables: Table | readonly Table[],
  mode: IDBTransactionMode,
  work: (transaction: IDBTransaction) => () => Result,
): Promise<Result> {
  if (isLeft) await untilBack();
  const transaction = database.transaction(tables, mode);
  begun.add(transaction);
  const result = work(transaction);
  const isDone = await new Promise<boolean>((resolve, reject) => {
    transaction.oncomplete = () => resolve(true);
    transaction.onabort = () => (transaction.error ? reject(transaction.error) : resolve(false));
  }).finally(() => begun.delete(transaction));
  return isDone ? result() : run(database, tables, mode, work);
}

const untilReadable = (database: IDBDatabase): Promise<IDBDatabase> =>
  run(database, TABLES, "readonly", (transaction) => {
    for (const table of TABLES) transaction.objectStore(table).getKey("");
    return () => database;
  });

async function ask(): Promise<IDBDatabase> {
  letGoWhenLeft();
  const requests: Promise<IDBDatabase>[] = [];
  const attempts = hasOpenedBefore() ? ATTEMPTS.later : ATTEMPTS.first;
  while (requests.length < attempts) {
    requests.push(connect().catch(connect));
    const database = await Promise.race([...requests, losePatience(PATIENCE_MS)]);
    if (!database) continue;
    if (!(await Promise.race([untilReadable(database), losePatience(PATIENCE_FOR_READS_MS)]))) break;
    hasOpened = true;
    return database;
  }
  throw new Error("The browser doesn't open the database");
}

/**
 * Rejects if the browser refuses to store anything. Such a start finds nothing, and must not replace what is stored: the
 * failure is cached, and a reload of the app tries again. Only a connection that has worked is replaced.
 */
export const openDatabase = (): Promise<IDBDatabase> => {
  connection ??= ask().catch((error) => {
    if (hasOpened) connection = undefined;
    throw error;
  });
  return connection;
};

/**
 * Runs `work` as one transaction: either all of its changes are stored or none. The function it returns reads the
 * result.
 */
export const transact = async <Result>(
  table: Table,
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => () => Result,
): Promise<Result> => {
  const begin = (database: IDBDatabase) =>
    run(database, table, mode, (transaction) => work(transaction.objectStore(table)));
  const present = openDatabase();
  return begin(await present).catch(async (error) => {
    // Some browsers close a connection without telling.
    if (!(error instanceof DOMException) || error.name !== "InvalidStateError") throw error;
    if (connection === present) connection = undefined;
    return begin(await openDatabase());
  });
};
