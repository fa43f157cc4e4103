/** What stays on a phone between two starts of the app. */
export interface Memory {
  /** The app's own state. */
  rows: Record<string, string>;
  /** Its secrets. */
  keys: Record<string, string>;
}

interface Answer {
  status: number;
  statusText: string;
  headers: [name: string, value: string][];
  url: string;
  text: string;
}

/** What the journey outside gives to the phone. */
export interface Host {
  os: "android" | "ios";
  memory: Memory;
  /** The link that starts the app. */
  link: string | null;
  /** By "Module.member": what a native module answers instead of its usual answer. A function is called. */
  answers: Record<string, unknown>;
  /** The calls of native modules, oldest first, with "Module.member" in front. */
  calls: [name: string, ...args: unknown[]][];
  errors: string[];
  send(url: string, request: { method: string; headers: [string, string][] }, body?: Uint8Array): Promise<Answer>;
}

declare global {
  var phoneHost: Host;
}

export const host = globalThis.phoneHost;
export const isIos = host.os === "ios";
