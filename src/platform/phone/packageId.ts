import { inflateSync } from "fflate";

/** A file that is read in pieces, since a package is too large to be held in memory. */
export interface ByteSource {
  size: number;
  read(offset: number, length: number): Uint8Array;
}

const MANIFEST = "AndroidManifest.xml";
const NONE = 0xffffffff;

export const viewOf = (bytes: Uint8Array): DataView => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);

export const refuse = (reason: string): never => {
  throw new Error(`Not an app's package: ${reason}`);
};

/** The last record of a ZIP archive says where the list of its entries is. Only a comment may follow it. */
export function findDirectory(source: ByteSource): { offset: number; size: number; count: number } {
  const RECORD = 22;
  const LONGEST_COMMENT = 0xffff;
  const start = Math.max(0, source.size - RECORD - LONGEST_COMMENT);
  const tail = viewOf(source.read(start, source.size - start));
  for (let at = tail.byteLength - RECORD; at >= 0; at -= 1) {
    if (tail.getUint32(at, true) === 0x06054b50) {
      const [size, offset] = [12, 16].map((field) => tail.getUint32(at + field, true));
      return { offset, size, count: tail.getUint16(at + 10, true) };
    }
  }
  return refuse("no archive");
}

function readManifest(source: ByteSource): Uint8Array {
  const { offset: start, size: length, count } = findDirectory(source);
  const directory = source.read(start, length);
  const view = viewOf(directory);
  const found: { method: number; size: number; fullSize: number; offset: number }[] = [];
  for (let entry = 0, at = 0; entry < count; entry += 1) {
    const [nameLength, extraLength, commentLength] = [28, 30, 32].map((field) => view.getUint16(at + field, true));
    const name = new TextDecoder().decode(directory.subarray(at + 46, at + 46 + nameLength));
    if (name === MANIFEST) {
      const [size, fullSize, offset] = [20, 24, 42].map((field) => view.getUint32(at + field, true));
      found.push({ method: view.getUint16(at + 10, true), size, fullSize, offset });
    }
    at += 46 + nameLength + extraLength + commentLength;
  }
  // If there were two manifests, Android might read the other one.
  if (found.length !== 1) return refuse(`${found.length} manifests`);
  const [{ method, size, fullSize, offset }] = found;
  const header = viewOf(source.read(offset, 30));
  const content = source.read(offset + 30 + header.getUint16(26, true) + header.getUint16(28, true), size);
  return method === 0 ? content : inflateSync(content, { out: new Uint8Array(fullSize) });
}

/** One string of the manifest's string pool, which is encoded in UTF-8 or UTF-16. */
function readText(pool: Uint8Array, index: number): string {
  const view = viewOf(pool);
  const isUtf8 = (view.getUint32(16, true) & 0x100) !== 0;
  if (index >= view.getUint32(8, true)) return refuse("a text is missing");
  let at = view.getUint32(20, true) + view.getUint32(view.getUint16(2, true) + index * 4, true);
  /** If the first bit of a length is set, it continues in the next unit. */
  const readLength = (): number => {
    const unit = isUtf8 ? 1 : 2;
    const read = () => {
      const value = isUtf8 ? view.getUint8(at) : view.getUint16(at, true);
      at += unit;
      return value;
    };
    const more = isUtf8 ? 0x80 : 0x8000;
    const first = read();
    return first & more ? (first & (more - 1)) * more * 2 + read() : first;
  };
  const letters = readLength();
  const length = isUtf8 ? readLength() : letters;
  if (isUtf8) return new TextDecoder().decode(pool.subarray(at, at + length));
  // TextDecoder in Hermes supports only UTF-8.
  return Array.from({ length: letters }, (_, letter) =>
    String.fromCharCode(view.getUint16(at + letter * 2, true)),
  ).join("");
}

/** The id of the app in a package, read from the compiled manifest as Android does it. */
export function packageIdOf(source: ByteSource): string {
  const manifest = readManifest(source);
  const view = viewOf(manifest);
  let pool: Uint8Array | undefined;
  for (let at = view.getUint16(2, true); at < manifest.length; at += view.getUint32(at + 4, true) || NONE) {
    const type = view.getUint16(at, true);
    if (type === 0x0001) pool ??= manifest.subarray(at, at + view.getUint32(at + 4, true));
    if (type !== 0x0102 || !pool) continue;
    // The first element, which is the manifest itself.
    const element = at + view.getUint16(at + 2, true);
    const [start, size, count] = [8, 10, 12].map((field) => view.getUint16(element + field, true));
    for (let attribute = 0; attribute < count; attribute += 1) {
      const [space, name, value] = [0, 4, 8].map((field) =>
        view.getUint32(element + start + attribute * size + field, true),
      );
      if (space === NONE && readText(pool, name) === "package") return readText(pool, value);
    }
    break;
  }
  return refuse("no id");
}
