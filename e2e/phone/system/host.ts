import type { Keys, Node, ScreenSize } from "./node";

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
  screen: ScreenSize;
  memory: Memory;
  /** The link that starts the app. */
  link: string | null;
  /** By "Module.member": what a native module answers instead of its usual answer. A function is called. */
  answers: Record<string, unknown>;
  /** The calls of native modules, oldest first, with "Module.member" in front. */
  calls: [name: string, ...args: unknown[]][];
  errors: string[];
  /** The app's own notifications that stand in the system's list. */
  notices: { id: string; isSilent: boolean }[];
  send(url: string, request: { method: string; headers: [string, string][] }, body?: Uint8Array): Promise<Answer>;
  /** Opens a web socket. Each change of it is told. */
  connect(url: string, tell: (event: "Open" | "Message" | "Closed" | "Failed", detail: object) => void): Socket;
  /** Gives each of these views its place. */
  layOut(nodes: Node[], keys: Keys): unknown;
}

interface Socket {
  send(message: string): void;
  close(): void;
}

declare global {
  var phoneHost: Host;
}

export const host = globalThis.phoneHost;
export const isIos = host.os === "ios";
