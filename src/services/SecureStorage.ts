import { hideValue, log } from "@/library/log";
import { createQueues } from "@/library/Utils/turns";
import { appState } from "@/platform/appState";
import { createListeners, type Listeners } from "@/platform/listeners";
import { secure } from "@/platform/secure";
import type { Off } from "@/platform/types";
import { Performance } from "@/services/Performance";

/** Under which key a token of the API lies. */
export const ClientTokenType = { FCM: "fcmToken", JWT: "tokenKavo", Permanent: "token" } as const;

/** Read with almost every request, so they are kept in memory once they are known. */
const CACHED_KEYS = ["tokenKavo", "clientId", "token", "tokenCaptcha", "pushToken"] as const;
type CachedKey = (typeof CACHED_KEYS)[number];
type StorageState = Partial<Record<CachedKey, string>>;

const isCached = (key: string): key is CachedKey => CACHED_KEYS.some((cached) => cached === key);

/**
 * The app's tokens and keys. What is known in memory counts: a token that was set or cleared there is so for the rest of
 * this run, even when nothing can be stored. The log names keys, never values.
 */
export class SecureStorageService {
  private readonly currentState: StorageState = {};
  private readonly subscribers = new Map<string, Listeners<StorageState>>();
  /** Two writes of one item side by side might end in the wrong order. */
  private readonly inTurn = createQueues<string>();

  /** Takes effect at once; resolves when it is stored, too. Never rejects. */
  async setItem(key: string, value: string): Promise<void> {
    hideValue(value);
    const before = { ...this.currentState };
    if (isCached(key)) {
      this.currentState[key] = value;
      log("@storage", "set", key);
      this.notifySubscribers({ currentState: this.currentState, storageKey: key });
    }
    await this.inTurn(key, () => this.store(key, value, before));
  }

  /** An empty text when there is no such item or it can't be read. */
  async getItem(key: string): Promise<string> {
    try {
      return await this.readItem(key);
    } catch {
      log.warn("@storage", `DO NOT GIVE DATA IN PRIVATE STORAGE ${key}`);
      return "";
    }
  }

  /** An empty text when there is no such item; rejects when nobody can tell, because the key store fails. */
  async readItem(key: string): Promise<string> {
    const known = () => (isCached(key) ? this.currentState[key] : undefined);
    const present = known();
    if (present !== undefined) return present;
    const stored = await this.inTurn(key, () => this.read(key));
    // It may have been set meanwhile, for example by a logout: then what was read is out of date.
    const value = known() ?? stored;
    if (isCached(key)) this.currentState[key] = value;
    return value;
  }

  /** In a browser, another user may have signed in in another window. */
  isSameUser = async ({ token = "" } = this.currentState): Promise<boolean> =>
    token === (await this.read("token").catch(() => token));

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

  private async store(key: string, value: string, before: StorageState): Promise<void> {
    // An answer that comes late to a window would replace the next user's tokens.
    if (!appState.isInUse() && !(await this.isSameUser(before))) return;
    try {
      if (value) {
        await secure.write(key, key, JSON.stringify(value));
        return;
      }
    } catch {
      log.warn("@storage", `DO NOT SAVED PRIVATE STORAGE ${key}`);
    }
    // Also where the new value can't be stored: the next start must not find the old one, which may be another user's.
    await secure.remove(key).catch(() => log.warn("@storage", "not removed", key));
  }

  private async read(key: string): Promise<string> {
    const trace = Performance.startTrace("keychainGetItem");
    const secret = await secure.read(key).finally(() => {
      // A measurement that fails must not cost the user his token.
      trace.stop().catch((error) => log.warn("@storage", "trace", String(error)));
    });
    try {
      const value = secret === null ? "" : String(JSON.parse(secret) ?? "");
      hideValue(value);
      return value;
    } catch {
      log.warn("@storage", "damaged", key);
      return "";
    }
  }
}

export const SecureStorage = new SecureStorageService();
