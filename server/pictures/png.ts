/*
 * Writes pixels as a PNG file with a single data chunk and reads such a file back. The writer
 * stores each row as its difference from the row above, behind a filter byte, and deflates all
 * rows together; the reader inflates them and adds the differences up again. Both sides rely on
 * the same layout, so they must change together.
 */
import { promisify } from "node:util";
import { crc32, deflate, inflate } from "node:zlib";

const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
const TRUE_COLOUR = 2;
const TRUE_COLOUR_WITH_ALPHA = 6;
const UP = 2;

const pack = promisify(deflate);
const unpack = promisify(inflate);

function chunk(name: string, data: Buffer): Buffer {
  const content = Buffer.concat([Buffer.from(name, "latin1"), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  // The checksum covers the name and the data but not the length, so it is taken after the two are
  // joined.
  frame.writeUInt32BE(crc32(content), 4);
  return Buffer.concat([frame.subarray(0, 4), content, frame.subarray(4)]);
}

/** Packs rows of 3 or 4 bytes a pixel into a PNG file. */
export async function encodePng(pixels: Uint8Array, width: number, height: number): Promise<Buffer> {
  const depth = pixels.length / (width * height);
  const stride = width * depth;
  const rows = Buffer.alloc((stride + 1) * height);
  for (let row = 0; row < height; row += 1) {
    const start = row * (stride + 1);
    rows[start] = UP;
    for (let index = 0; index < stride; index += 1) {
      const at = row * stride + index;
      // The buffer keeps the difference modulo 256: 10 below 250 is stored as 16, and 250 + 16
      // wraps back to 10 in decodePng.
      rows[start + 1 + index] = (pixels[at] ?? 0) - (row > 0 ? (pixels[at - stride] ?? 0) : 0);
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header[8] = 8;
  header[9] = depth === 4 ? TRUE_COLOUR_WITH_ALPHA : TRUE_COLOUR;
  return Buffer.concat([
    SIGNATURE,
    chunk("IHDR", header),
    chunk("IDAT", await pack(rows)),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

export interface Pixels {
  width: number;
  height: number;
  /** Bytes a pixel. */
  depth: number;
  pixels: Uint8Array;
}

/** Unpacks a file of `encodePng`. */
export async function decodePng(file: Uint8Array): Promise<Pixels> {
  const bytes = Buffer.from(file);
  const [width, height] = [bytes.readUInt32BE(16), bytes.readUInt32BE(20)];
  const data = bytes.indexOf("IDAT", 0, "latin1");
  const rows = await unpack(bytes.subarray(data + 4, data + 4 + bytes.readUInt32BE(data - 4)));
  // One byte a row is the filter: 1801 bytes leave a stride of 1800, which at a width of 600 means
  // a depth of 3.
  const stride = rows.length / height - 1;
  const pixels = new Uint8Array(stride * height);
  // Runs from the top, since each row needs the finished one above it.
  for (let at = 0; at < pixels.length; at += 1) {
    const row = Math.floor(at / stride);
    pixels[at] = (rows[at + row + 1] ?? 0) + (row > 0 ? (pixels[at - stride] ?? 0) : 0);
  }
  return { width, height, depth: stride / width, pixels };
}
