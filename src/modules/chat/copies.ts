import type { ChatMessage, ChatSlice, MessageMap } from "./types";

/** By so much the clocks of the device and the server may differ, with the time that a message is on its way. */
const CLOCK_MS = 60_000;

/** A message as it was written here; the server's own copy replaces it. */
export const isCopy = ({ typed }: ChatMessage): boolean => typed !== undefined;

export const bySeq = (one: ChatMessage, other: ChatMessage): number => (one.seq ?? 0) - (other.seq ?? 0);

/** What tells the messages of one user apart. */
const contentOf = ({ text, fileSource = {}, uploaded, buttonLinkCar, buttonLinksSingle }: ChatMessage): string =>
  JSON.stringify([
    text.text.trim(),
    uploaded ? uploaded.map(({ d }) => d.link) : Object.values(fileSource).map(({ uri }) => uri),
    buttonLinkCar?.link,
    buttonLinksSingle?.buttons,
  ]);

const isSame = (stored: ChatMessage, copy: ChatMessage): boolean =>
  String(stored.userId) === String(copy.userId) && contentOf(stored) === contentOf(copy);

/** Once the server was asked to take a message, it is enough that one came later: the device's clock may be wrong. */
const isLater = ({ seq = 0 }: ChatMessage, { after = Infinity }: ChatMessage): boolean => seq > after;

const isOfSameTime = (stored: ChatMessage, copy: ChatMessage): boolean =>
  copy.firstTry !== undefined &&
  stored.time > copy.firstTry - CLOCK_MS &&
  stored.time < (copy.lastTry ?? copy.firstTry) + CLOCK_MS;

const standsFor = (stored: ChatMessage, copy: ChatMessage): boolean =>
  isSame(stored, copy) && (isLater(stored, copy) || isOfSameTime(stored, copy));

/** The `seq` below which no message lies that is written now. Sent ones have theirs, though it isn't known yet. */
export function findNewest(messages: MessageMap = {}): number {
  const all = Object.values(messages);
  return Math.max(0, ...all.map((message) => (isCopy(message) ? 0 : (message.seq ?? 0)))) + all.filter(isCopy).length;
}

/** Whether the server's own copy of a sent message is there already. */
export const isKnown = (sent: ChatMessage, messages: MessageMap = {}): boolean =>
  Object.values(messages).some((message) => !isCopy(message) && isLater(message, sent) && isSame(message, sent));

const without = (messages: MessageMap, ids: ReadonlySet<string>): MessageMap =>
  Object.fromEntries(Object.entries(messages).filter(([id]) => !ids.has(id)));

/**
 * Takes the place of copies by messages from the server, each of which stands for one: of those with the same content
 * first for one that was sent, then for one on its way, then for one that seemed to have failed. For the answer to a
 * message may be lost though the message arrived. Gives back what is left of the given messages, too: there may be
 * copies among them.
 */
export function replaceCopies(state: ChatSlice, key: string, given: MessageMap): [ChatSlice, MessageMap] {
  const { messages, messagesAwaitSend, targetMessages } = state;
  const isOpen = state.targetIdChat === key;
  const known = { ...messages[key], ...(isOpen && targetMessages) };
  // Another window of the browser may have stored what isn't shown here yet.
  const shown = isOpen ? targetMessages : known;
  const waiting = Object.values(messagesAwaitSend[key] ?? {});
  const copies = [
    ...Object.values(known).filter(isCopy),
    ...waiting.filter((copy) => !copy.isErrorSend),
    ...waiting.filter((copy) => copy.isErrorSend),
  ];
  if (copies.length === 0) return [state, given];

  const replaced = new Set<string>();
  const news = Object.values(given).filter((message) => !isCopy(message) && !shown[message.id]);
  for (const message of news.sort(bySeq)) {
    const copy = copies.find((one) => !replaced.has(String(one.id)) && standsFor(message, one));
    if (copy) replaced.add(String(copy.id));
  }
  if (replaced.size === 0) return [state, given];
  const rest: ChatSlice = {
    ...state,
    messages: { ...messages, [key]: without(messages[key] ?? {}, replaced) },
    messagesAwaitSend: { ...messagesAwaitSend, [key]: without(messagesAwaitSend[key] ?? {}, replaced) },
    targetMessages: isOpen ? without(targetMessages, replaced) : targetMessages,
  };
  return [rest, without(given, replaced)];
}
