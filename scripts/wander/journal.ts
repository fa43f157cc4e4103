import { Buffer } from "node:buffer";
import type { StandRequest } from "../../e2e/harness";

/** Who uses the app: the id of a user, or undefined for a guest. */
export type User = string | undefined;

/** What takes effect at the server each time, and so is sent only once for each press. */
const ONCE =
  /\/(publish|addSearchSub|createCarComplaint|createDraft|createClientCreditRequest|createCreditRequest\w+|makePaymentByOrderID|deleteCar|unpublish|rateNews)(V\d)?$/;

function readSender({ headers }: StandRequest): User {
  const [, claims] = headers.authorization?.replace(/^Bearer /, "").split(".") ?? [];
  if (!claims) return undefined;
  return JSON.parse(Buffer.from(claims, "base64url").toString()).sub;
}

/** What passes through the live channel without being a message: marks of what was read, and the like. */
const isMark = ({ path, body }: StandRequest) =>
  path.endsWith("/turbine/publish") && !JSON.stringify(body).includes('"t":');

export const isOnce = (request: StandRequest) => ONCE.test(request.path) && !request.isRefused && !isMark(request);

interface Entry {
  at: number;
  user: User;
}

/** Knows who has entered what, and holds it against what the server has got. */
export class Journal {
  private readonly words = new Map<string, Entry>();
  /** When the user has done something of his own. */
  private readonly deeds: Entry[] = [];
  /** Everybody who was here, one after the other. */
  private readonly visits: Entry[] = [];

  /** Notes who is here now. */
  see(user: User): void {
    if (this.visits.length === 0 || user !== this.visits.at(-1)?.user) this.visits.push({ at: Date.now(), user });
  }
  /** The user presses something, or opens it. */
  act(user: User): void {
    this.deeds.push({ at: Date.now(), user });
  }
  type(text: string, user: User): void {
    this.words.set(text, { at: Date.now(), user });
  }

  /** A guest may sign in to go on with what he has begun; a logout ends that. */
  private isOf(user: User, entry: Entry, now = Number.POSITIVE_INFINITY): boolean {
    if (entry.user !== undefined) return entry.user === user;
    return !this.visits.some(({ at, user: other }) => other && other !== user && at > entry.at && at <= now);
  }

  /** What others than this user have typed. */
  foreignTo = (user: User): string[] =>
    [...this.words].filter(([, entry]) => !this.isOf(user, entry)).map(([text]) => text);

  /** How much a walk was worth. */
  sum = (requests: readonly StandRequest[]): string => {
    const users = this.visits.filter(({ user }) => user).length;
    return `${users} logins, ${this.words.size} texts, ${requests.filter(isOnce).length} sent`;
  };

  /** What was sent for somebody else, or twice. */
  findFault(requests: readonly StandRequest[]): string | undefined {
    const taken = new Map<string, number>();
    for (const request of requests) {
      const sender = readSender(request);
      const content =
        decodeURIComponent(request.path.replace(/%(?![0-9a-f]{2})/gi, "%25")) + JSON.stringify(request.body);
      const words = [...this.words].filter(([text]) => content.includes(text));
      const at = Date.parse(request.time);
      const foreign = sender && words.find(([, entry]) => !this.isOf(sender, entry, at));
      if (foreign) return `user ${sender} sends "${foreign[0]}", which another one has typed, to ${request.path}`;
      if (!isOnce(request)) continue;
      const deeds = this.deeds.filter((deed) => deed.at <= at);
      if (sender && !deeds.some((deed) => this.isOf(sender, deed, at)))
        return `user ${sender}, who has pressed nothing yet, sends to ${request.path}: ${JSON.stringify(request.body)}`;
      const isTyped = words.length > 0 && request.path.endsWith("/publish");
      const occasion = isTyped ? "" : deeds.length;
      const key = [sender, request.path, JSON.stringify(request.body), occasion].join();
      taken.set(key, (taken.get(key) ?? 0) + 1);
      if (Number(taken.get(key)) > 1) return `sent twice to ${request.path}: ${JSON.stringify(request.body)}`;
    }
    return undefined;
  }
}
