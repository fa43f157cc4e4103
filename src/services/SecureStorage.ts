import { hideValue, log } from "@/library/log";
import { createListeners, type Listeners } from "@/platform/listeners";
import { secure } from "@/platform/secure";
import type { Off } from "@/platform/types";
import { Performance } from "@/services/Performance";

/** Under which key a token of the API lies. */
export const ClientTokenType = { FCM: "fcmToken", JWT: "tokenKavo", Permanent: "token" } as const;

/** Read with almost every request, so they are kept in memory once they are known. */
const CACHED_KEYS = ["tokenKavo", "clientId", "token", "tokenCaptcha", "pushToken"] as const;
export type CachedKey = (typeof CACHED_KEYS)[number];
export type StorageState = Partial<Record<CachedKey, string>>;

const isCached = (key: string): key is CachedKey => CACHED_KEYS.some((cached) => cached === key);

/** The app's tokens and keys. Neither reading nor writing ever throws; the log names keys, never values. */
export class SecureStorageService {
  private readonly currentState: StorageState = {};
  private readonly subscribers = new Map<string, Listeners<StorageState>>();
  private readonly writes = new Map<string, number>();

  async setItem(key: string, value: string): Promise<void> {
    hideValue(value);
    try {
      await secure.write(key, key, JSON.stringify(value));
    } catch {
      log.warn("@storage", `DO NOT SAVED PRIVATE STORAGE ${key}`);
      return;
    }
    if (!isCached(key)) return;
    this.writes.set(key, this.writesOf(key) + 1);
    this.currentState[key] = value;
    log("@storage", "set", key);
    this.notifySubscribers({ currentState: this.currentState, storageKey: key });
  }

  /** An empty text when there is no such item or it can't be read. */
  async getItem(key: string): Promise<string> {
    const known = isCached(key) ? this.currentState[key] : undefined;
    if (known) return known;
    const writes = this.writesOf(key);
    try {
      const secret = await this.read(key);
      // Written meanwhile, for example by a logout: what was read is out of date.
      if (isCached(key) && writes !== this.writesOf(key)) return this.currentState[key] ?? "";
      if (secret === null) return "";
      const value = String(JSON.parse(secret) ?? "");
      hideValue(value);
      if (isCached(key)) {
        this.currentState[key] = value;
        log("@storage", "get", key);
      }
      return value;
    } catch {
      log.warn("@storage", `DO NOT GIVE DATA IN PRIVATE STORAGE ${key}`);
      return "";
    }
  }

  getAllKeyInDb(): StorageState {
    return this.currentState;
  }

  subscribeToStorage({ storageKey, callback }: { storageKey: string; callback: (state: StorageState) => void }): Off {
    const listeners = this.subscribers.get(storageKey) ?? createListeners();
    this.subscribers.set(storageKey, listeners);
    return listeners.add((currentState) => {
      try {
        callback(currentState);
      } catch (error) {
        log.warn("@storage", "subscriber", storageKey, String(error));
      }
    });
  }

  notifySubscribers({ currentState, storageKey }: { currentState: StorageState; storageKey: string }): void {
    this.subscribers.get(storageKey)?.emit(currentState);
  }

  private writesOf(key: string): number {
    return this.writes.get(key) ?? 0;
  }

  private async read(key: string): Promise<string | null> {
    const trace = Performance.startTrace("keychainGetItem");
    try {
      return await secure.read(key);
    } finally {
      // A measurement that fails must not cost the user his token.
      trace.stop().catch((error) => log.warn("@storage", "trace", String(error)));
    }
  }
}

export const SecureStorage = new SecureStorageService();
