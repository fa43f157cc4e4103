import { withOrigin } from "./origin";

/** Packs a record as chats, news and polls carry it: base64 of its JSON text. */
export function encodePayload(value: unknown, origin: string): string {
  return Buffer.from(withOrigin(JSON.stringify(value), origin)).toString("base64");
}

export function decodePayload(payload: string): unknown {
  return JSON.parse(Buffer.from(payload, "base64").toString("utf8"));
}
