import type { ChatViewMessage } from "../view";

export type RowKeys = ReadonlyMap<ChatViewMessage["_id"], string>;

export const keyOf = ({ _id }: ChatViewMessage, keys?: RowKeys): string => keys?.get(_id) ?? String(_id);

/** The server's copy of what the user wrote comes soon: only the newest messages are looked through. */
const NEWEST = 30;

const isIn = (list: readonly ChatViewMessage[], { _id }: ChatViewMessage) => list.some((one) => one._id === _id);

/** The keys under which rows go on when the server's copy takes the place of the user's own. */
export function keepKeys(keys: RowKeys, before: readonly ChatViewMessage[], now: readonly ChatViewMessage[]): RowKeys {
  // One that is only no longer among the newest still has its row.
  const gone = before.slice(0, NEWEST).filter((message) => !isIn(now, message));
  if (gone.length === 0) return keys;
  const kept = new Map(keys);
  for (const message of now.slice(0, NEWEST)) {
    if (isIn(before, message)) continue;
    const copy = gone.findIndex(
      ({ text, user }) => text === message.text && String(user._id) === String(message.user._id),
    );
    if (copy >= 0) kept.set(message._id, keyOf(gone.splice(copy, 1)[0], keys));
  }
  return kept;
}
