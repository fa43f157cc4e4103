import "react-native-get-random-values";

const asText = (bytes: Uint8Array, version: 1 | 4): string => {
  bytes[6] = (bytes[6] & 0x0f) | (version << 4);
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
};

export const uuid4 = (): string => asText(crypto.getRandomValues(new Uint8Array(16)), 4);

/** Milliseconds from 15 October 1582, the epoch of these ids, to 1970. */
const CALENDAR_START = 12_219_292_800_000;
let lastTicks = 0n;

/** Time-based. Random bytes replace the network card's address, so that the id doesn't identify the device. */
export const uuid1 = (): string => {
  const now = BigInt(Date.now() + CALENDAR_START) * 10_000n;
  lastTicks = now > lastTicks ? now : lastTicks + 1n;
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  const view = new DataView(bytes.buffer);
  view.setUint32(0, Number(lastTicks & 0xffff_ffffn));
  view.setUint16(4, Number((lastTicks >> 32n) & 0xffffn));
  view.setUint16(6, Number((lastTicks >> 48n) & 0x0fffn));
  bytes[10] |= 0x01;
  return asText(bytes, 1);
};
