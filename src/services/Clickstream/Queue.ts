import { storage } from "@/platform/storage";

/** A list of items waiting to be sent. It can outlive the app, and drops its oldest items above a given size. */
export class Queue<Item> {
  queue: Item[] = [];
  private loaded = Promise.resolve();

  constructor(
    readonly identifier: string,
    readonly isUseStorage: boolean,
    private readonly maxSize = Number.POSITIVE_INFINITY,
  ) {
    if (isUseStorage) this.loaded = this.readStorage();
  }

  get size(): number {
    return this.queue.length;
  }

  push(items: readonly Item[]): void {
    this.set([...this.queue, ...items]);
  }

  /** Puts items back in front of the others. */
  unshift(items: readonly Item[]): void {
    this.set([...items, ...this.queue]);
  }

  /** Takes out the oldest `count` items. */
  shift(count: number): Item[] {
    const items = this.queue.slice(0, count);
    this.set(this.queue.slice(count));
    return items;
  }

  /** Takes out the newest `count` items, in their order. */
  pop(count: number): Item[] {
    const items = this.peek(count);
    this.set(this.queue.slice(0, this.size - items.length));
    return items;
  }

  popAll(): Item[] {
    return this.pop(this.size);
  }

  peek(count: number): Item[] {
    return this.queue.slice(Math.max(this.size - count, 0));
  }

  /** The stored list takes the place of the one in memory. Items that are pushed while it is read follow it. */
  loadFromStorage(): Promise<void> {
    this.loaded = this.loaded.then(() => this.readStorage());
    return this.loaded;
  }

  private async readStorage(): Promise<void> {
    const before = new Set(this.queue);
    try {
      const stored: unknown = JSON.parse((await storage.get(this.identifier)) ?? "");
      if (Array.isArray(stored)) this.queue = [...stored, ...this.queue.filter((item) => !before.has(item))];
    } catch {
      // Nothing readable is stored: the list in memory stays as it is.
    }
  }

  async saveToStorage(): Promise<void> {
    if (!this.isUseStorage) return;
    await this.loaded;
    try {
      await storage.set(this.identifier, JSON.stringify(this.queue));
    } catch {
      // The list stays in memory; the next change tries to store it again.
    }
  }

  private set(items: Item[]): void {
    this.queue = items.slice(Math.max(items.length - this.maxSize, 0));
    void this.saveToStorage();
  }
}
