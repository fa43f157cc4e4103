import { log } from "@/library/log";
import { appState } from "@/platform/appState";
import { appWindow } from "@/platform/appWindow";
import { untilIdle } from "@/platform/idle";
import { storage } from "@/platform/storage";
import { FirstScreen } from "@/services/FirstScreen";
import { SecureStorage } from "@/services/SecureStorage";
import { passedActions } from "../actions";
import { RESTORE_SLICE } from "../app/types";
import { LOGOUT } from "../rootReducer";
import type { AppStore, SliceName } from "../types";
import { EncryptTransform, forgetCipher, loadCipher, loadCipherCode } from "./encrypt";
import { mergeChanges, parseEntry, SliceEntry } from "./entry";
import type { PersistedSlices } from "./slices";

const WRITE_PAUSE = 300;
/** Some devices can't store anything: trying more often would only cost time. */
const PAUSE_AFTER_FAILURE = 10_000;

interface Tracked {
  slice: SliceName;
  entry: SliceEntry;
  /** What the stored entry holds. */
  stored?: object;
}

let flushRunning: (() => Promise<boolean>) | undefined;

/** Writes at once what waits to be written. Never rejects; resolves to whether the next start finds the same user. */
export const writeNow = async (): Promise<boolean> => (await flushRunning?.()) ?? false;

/** For what the user has just written: unlike phones, browsers give a page that is left no time to store it. */
export function keepWritten(): void {
  if (process.env.EXPO_OS === "web") void writeNow();
}

/** Storage that can't be read counts as empty: the app starts as if for the first time. */
const readStorage = (): Promise<Record<string, string>> =>
  storage
    .all()
    .catch(() => storage.all())
    .catch(() => {
      log.warn("@storage", "the stored state can't be read");
      return {};
    });

/** Restores the persisted slices and writes back, from then on, what changes. */
export function startPersistence(store: AppStore, slices: PersistedSlices): void {
  const initial = store.getState();
  const tracked: Tracked[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let pause = WRITE_PAUSE;

  /** The user has signed out, and what is stored may still be his. */
  let isLeft = false;

  const write = async (changed: Tracked[]): Promise<boolean> => {
    const state = store.getState();
    const before = changed.map(({ stored }) => stored);
    // At once: a page that is closed meanwhile would write all of it again, and lose what is written after it.
    for (const item of changed) item.stored = state[item.slice];
    try {
      await storage.setMany(Object.fromEntries(changed.map(({ slice, entry }) => [slice, entry.write(state[slice])])));
      pause = WRITE_PAUSE;
      return true;
    } catch {
      if (pause === WRITE_PAUSE) log.warn("@storage", "the state can't be stored");
      pause = PAUSE_AFTER_FAILURE;
      for (const [index, item] of changed.entries()) item.stored = before[index];
      return false;
    }
  };

  const remove = (changed: Tracked[]): Promise<boolean> =>
    Promise.all(changed.map(({ slice }) => storage.remove(slice))).then(
      () => true,
      () => false,
    );

  const findChanged = (): Tracked[] => {
    const state = store.getState();
    return tracked.filter(({ slice, stored }) => state[slice] !== stored);
  };

  /** A window that the user has turned away from writes the rest, and then nothing more. */
  const flush = async (mayWrite = appState.isInUse()): Promise<boolean> => {
    clearTimeout(timer);
    timer = undefined;
    await loadCipherCode();
    const changed = findChanged();
    if (changed.length === 0 || !mayWrite) return mayWrite;
    const isLogout = isLeft;
    isLeft = false;
    if (await write(changed)) return true;
    if (!isLogout) return false;
    // On a full disk entries can still be removed. Without them the next start finds nobody, and there may be room again.
    if (await remove(changed)) {
      await write(changed);
      return true;
    }
    isLeft = true;
    return false;
  };

  /** Encryption is slow on phones: the first screen comes before it, and each slice waits until nobody has to. */
  const flushInTime = async (): Promise<void> => {
    await FirstScreen.stands.reached();
    await loadCipherCode();
    for (const { slice, entry } of findChanged()) {
      await untilIdle();
      // The entry keeps the texts, so that little is left to do when all slices are written together.
      entry.write(store.getState()[slice]);
    }
    await flush();
  };

  /** Encrypted slices that can't be read now. */
  const locked = new Set<SliceName>();
  passedActions(store).add((type) => {
    if (type !== LOGOUT) return;
    isLeft = true;
    // Now his tokens go, too. A start without them can't tell who has ended the login, nor give back what he was writing.
    void flush();
    // Nobody may find the data of the user before him, not even data that can't be read now.
    if (locked.size > 0) Promise.all([...[...locked].map(removeEntry), forgetCipher()]).catch(() => undefined);
  });
  const writeSoon = () => {
    if (timer === undefined && findChanged().length > 0) timer = setTimeout(flushInTime, pause);
  };
  store.subscribe(writeSoon);
  appState.listen((name) => {
    if (name !== "active") void flush();
  });

  const announce = (key: SliceName, members?: Record<string, unknown>, isAgain = false) =>
    store.dispatch({ type: RESTORE_SLICE, payload: { key, members, isAgain } });

  const start = async (): Promise<void> => {
    const loading = loadCipher();
    const texts = await readStorage();
    const isFirst = !slices.some(([slice]) => texts[slice]);
    // Phones take a while to make a key: a first start, with nothing to decrypt, goes on meanwhile.
    if (isFirst) for (const [slice] of slices) announce(slice);
    else await loadCipherCode();
    const algorithm = await loading;

    for (const [slice, options] of slices) {
      if (options.open && !algorithm) {
        locked.add(slice);
        if (!isFirst) announce(slice);
        continue;
      }
      const transform = options.open && algorithm && EncryptTransform({ options: options.open, algorithm });
      const entry = new SliceEntry(slice, options, transform);
      const read = entry.read(texts[slice]);
      const members = options.complete ? options.complete(read, store.getState()) : read;
      const isUntouched = store.getState()[slice] === initial[slice];
      if (!isFirst) announce(slice, members);
      const { lastActionType, [slice]: state } = store.getState();
      // What was dispatched before the restore or by a listener of it is not in the entry yet.
      const isStored = members !== undefined && members === read && isUntouched && lastActionType === RESTORE_SLICE;
      tracked.push({ slice, entry, stored: isStored ? state : undefined });
    }
    writeSoon();
  };

  /** Takes in what another window of the browser has stored since this one was left. */
  const comeBack = async (): Promise<void> => {
    // This window has nothing to show to another user.
    if (!(await SecureStorage.isSameUser())) await appWindow.reload();
    const texts = await readStorage();
    for (const item of tracked) {
      const { slice, entry, stored } = item;
      // What was never stored is known only here.
      item.stored = stored && entry.read(texts[slice], true);
      announce(slice, Object(mergeChanges(stored, item.stored, store.getState()[slice])), true);
    }
  };

  flushRunning = flush;
  const enter = () => (tracked.length > 0 ? comeBack() : start());
  appState.share(enter, () => flush(true));
}

/** A stored entry, not decrypted. */
export const readEntry = async (key: string): Promise<Record<string, unknown> | undefined> =>
  parseEntry(await storage.get(key));

export const removeEntry = (key: string): Promise<void> => storage.remove(key);
