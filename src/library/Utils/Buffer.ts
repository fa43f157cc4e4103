/** A list that drops its oldest items above a given length. */
export class Buffer<T = unknown> {
  private buffer: T[] = [];
  private readonly length: number;

  constructor({ length }: { length?: number } = {}) {
    this.length = length || -1;
  }

  add(item: T): void {
    if (this.length > 0 && this.buffer.length >= this.length) this.buffer.shift();
    this.buffer.push(item);
  }

  clear(): void {
    this.buffer = [];
  }

  /** A copy, oldest first. */
  get items(): T[] {
    return [...this.buffer];
  }
}
