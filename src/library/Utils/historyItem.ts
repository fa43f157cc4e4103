import { id, number, type Of, or, record, text } from "./shapes";

/** A message as the server keeps it. */
export const HistoryItem = record(
  { seq: or(number, 0), payload: text },
  { id, reply_at_id: id, reply_at_seq: number, reply_at_payload: text },
);
export type HistoryItem = Of<typeof HistoryItem>;
