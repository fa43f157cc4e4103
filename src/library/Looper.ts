import { log } from "@/library/log";

interface Entry {
  name: string;
  action: () => void;
  /** Seconds between two runs, as the ticker counts them. */
  interval: number;
  wait: number;
  amount?: number;
  quantity: number;
}

const TICK_MS = 500;

/** Polling: runs named jobs periodically, all on one ticker. */
class LooperService {
  private readonly entries = new Map<string, Entry>();

  constructor() {
    setInterval(() => this.tick(), TICK_MS);
  }

  /** Runs the action at once, then every `interval` and a half seconds; `amount` limits the runs to at least two. */
  start(name: string, action: () => void, interval = 1, amount?: number): void {
    this.entries.delete(name);
    this.entries.set(name, { name, action, interval, wait: interval, amount, quantity: 0 });
    action();
  }

  stop(name: string): void {
    this.entries.delete(name);
  }

  private tick(): void {
    for (const entry of [...this.entries.values()]) {
      if (entry.wait > 0) entry.wait -= TICK_MS / 1000;
      else this.run(entry);
    }
  }

  private run(entry: Entry): void {
    try {
      entry.action();
    } catch (error) {
      log.error("@looper", entry.name, String(error));
    }
    entry.wait = entry.interval;
    entry.quantity += 1;
    const isUsedUp = entry.amount && entry.amount < entry.quantity + 2;
    // The action may have started another entry under this name.
    if (isUsedUp && this.entries.get(entry.name) === entry) this.entries.delete(entry.name);
  }
}

let service: LooperService | undefined;
const looper = () => {
  service ??= new LooperService();
  return service;
};

export const Looper = {
  start: (name: string, action: () => void, interval?: number, amount?: number) =>
    looper().start(name, action, interval, amount),
  stop: (name: string) => looper().stop(name),
};
