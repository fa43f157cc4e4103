import { type ByteSource, findDirectory, refuse, viewOf } from "./packageId";

// The block of signatures lies right before the list of the archive's entries. It ends with its length and this name.
const MAGIC = "APK Sig Block 42";
const FOOTER = 8 + MAGIC.length;
/** Blocks are a few kilobytes long, unless somebody wants to fill the memory. */
const LONGEST = 16 * 1024 * 1024;
/** The schemes 2, 3 and 3.1. The oldest comes first: it still names the first certificate when a later one took over. */
const SCHEMES = [0x7109871a, 0xf05368c0, 0x1b93ad61];

const latin = (bytes: Uint8Array): string => Array.from(bytes, (byte) => String.fromCharCode(byte)).join("");

/** The parts that a record begins with, each of which says first how long it is. */
function partsOf(record: Uint8Array, count = Number.POSITIVE_INFINITY): Uint8Array[] {
  const parts: Uint8Array[] = [];
  for (let at = 0; at < record.length && parts.length < count; ) {
    const end = at + 4 <= record.length ? at + 4 + viewOf(record).getUint32(at, true) : Number.POSITIVE_INFINITY;
    if (end > record.length) return refuse("a signature is cut off");
    parts.push(record.subarray(at + 4, end));
    at = end;
  }
  return parts;
}

function readBlock(source: ByteSource): Uint8Array {
  const { offset } = findDirectory(source);
  if (offset < FOOTER) return refuse("no signature");
  const footer = source.read(offset - FOOTER, FOOTER);
  const length = viewOf(footer).getUint32(0, true);
  if (latin(footer.subarray(8)) !== MAGIC || length < FOOTER || length > Math.min(offset, LONGEST)) {
    return refuse("no signature");
  }
  return source.read(offset - length, length - FOOTER);
}

/**
 * The certificates with which a package was signed, to compare them with those of another. Whether the signatures are
 * right is checked by Android when it installs the package.
 */
export function signersOf(source: ByteSource): string {
  const block = readBlock(source);
  const view = viewOf(block);
  const found = new Map<number, Uint8Array>();
  for (let at = 0; at + 12 <= block.length; ) {
    const end = at + 8 + view.getUint32(at, true);
    found.set(view.getUint32(at + 8, true), block.subarray(at + 12, end));
    at = Math.max(end, at + 12);
  }
  const scheme = SCHEMES.map((id) => found.get(id)).find(Boolean) ?? refuse("no known signature");
  const [signers] = partsOf(scheme, 1);
  const certificates = partsOf(signers).map((signer) => {
    const [signed] = partsOf(signer, 1);
    const [, chain] = partsOf(signed, 2);
    const [certificate] = partsOf(chain, 1);
    return latin(certificate);
  });
  return certificates.length > 0 ? certificates.sort().join("\n") : refuse("no signer");
}
