import type { IncomingMessage } from "node:http";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";

const PACKERS = {
  br: (bytes: Buffer, quality: number) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
};

export type Packing = keyof typeof PACKERS;

/** Smaller answers gain nothing. */
const WORTH_PACKING = 1024;

/** From 1, quick, to 11, small. */
export const PACKING_QUALITY = { forOneAnswer: 4, forMany: 10 };

export const isWorthPacking = (bytes: Buffer) => bytes.length >= WORTH_PACKING;

/** The packing that the caller unpacks; undefined when there is none. */
export function findPacking({ headers }: IncomingMessage): Packing | undefined {
  const accepted = String(headers["accept-encoding"] ?? "");
  return (["br", "gzip"] as const).find((name) => accepted.includes(name));
}

export const pack = (bytes: Buffer, packing: Packing, quality: number): Promise<Buffer> =>
  PACKERS[packing](bytes, quality);
