/** A chat message as it travels, after decoding. */
export interface MessagePayload {
  id: string;
  /** Type of the message; it tells what `d` holds. */
  t: string;
  d: unknown;
  /** Seconds, or milliseconds in 13 digits. */
  ts: number;
  user_id: number | string;
}

/** What the API client asks of features that stand above it. Start-up fills it in. */
export interface ApiConnections {
  customEvent(name: string, params: Record<string, unknown>): unknown;
  fromEncode(text: string): MessagePayload;
  /** What of a message is shown. */
  parseObjectMsg(data: unknown, type: string): object | Promise<object>;
}

export const connections: Partial<ApiConnections> = {};
