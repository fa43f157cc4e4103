import type { Queue } from "./Queue";

/** "refused": the server answered, and won't take what it got. "missed": nobody can tell whether it would. */
export type Answer = "taken" | "refused" | "missed";

const MOST_IN_BATCH = 200;
/** When a page is closed, the browser still sends 64 KB in all: one batch may be on its way, and one more joins it. */
const MOST_BYTES = 30_000;
/** When so many events in a row are refused, each alone, the fault isn't theirs. */
const MOST_IN_DOUBT = 3;

const sizeOf = (event: unknown): number => new TextEncoder().encode(JSON.stringify(event)).length + 1;

/**
 * Sends the events of a queue in batches, the oldest first. A single event that the server refuses makes it refuse its
 * whole batch. So batches are halved until that event stands alone, and it is dropped once the server takes another one.
 */
export class BatchSender<Event> {
  private size = MOST_IN_BATCH;
  private isSending = false;
  private isMoreAsked = false;

  constructor(
    private readonly queue: Queue<Event>,
    private readonly post: (events: Event[]) => Promise<Answer>,
  ) {}

  /** A call while a batch is on its way makes the next one follow it. */
  async send(): Promise<void> {
    this.isMoreAsked = true;
    if (this.isSending) return;
    this.isSending = true;
    let doubtful: Event[] = [];
    while (this.isMoreAsked && this.queue.size > 0 && doubtful.length < MOST_IN_DOUBT) {
      const events = this.takeBatch();
      this.isMoreAsked = this.queue.size > 0;
      const answer = await this.post(events);
      if (answer === "taken") {
        this.size = Math.min(this.size * 2, MOST_IN_BATCH);
        doubtful = [];
      } else if (answer === "refused" && events.length === 1) {
        doubtful.push(...events);
      } else {
        this.queue.unshift(events);
        this.size = answer === "refused" ? Math.ceil(events.length / 2) : this.size;
        this.isMoreAsked = answer === "refused";
      }
    }
    // Behind the others, which may be in order.
    this.queue.push(doubtful);
    this.isSending = false;
  }

  /** Sends one batch without waiting for the one on its way, unless the server is refusing some. */
  async sendAside(): Promise<void> {
    if (this.size < MOST_IN_BATCH) return;
    const events = this.takeBatch();
    if (events.length > 0 && (await this.post(events)) !== "taken") this.queue.unshift(events);
  }

  private takeBatch(): Event[] {
    let bytes = 0;
    const end = this.queue.queue.slice(0, this.size).findIndex((event) => {
      bytes += sizeOf(event);
      return bytes > MOST_BYTES;
    });
    return this.queue.shift(end < 0 ? this.size : Math.max(end, 1));
  }
}
