import { strToU8, zipSync } from "fflate";
import { signersOf } from "./signers";

const number = (value: number, size: 4 | 8) =>
  Array.from({ length: size }, (_, byte) => (byte < 4 ? (value >>> (byte * 8)) & 0xff : 0));
const part = (...content: number[][]) => [...number(content.flat().length, 4), ...content.flat()];
const SCHEME_2 = 0x7109871a;
const SCHEME_3 = 0xf05368c0;

/** What one signer adds: digests, its certificate with the one above it, and the signature itself. */
const signer = (certificate: string) => {
  const chain = part(part([...strToU8(certificate)]), part([...strToU8("root")]));
  return part(part(part([1, 2, 3]), chain, part([])), part([4]), part([5]));
};

/** An archive with a block of signatures before the list of its entries. */
function signed(schemes: [id: number, signers: string[]][]): Uint8Array {
  const archive = zipSync({ "classes.dex": strToU8("code") });
  const view = new DataView(archive.buffer);
  const end = archive.length - 22;
  const list = view.getUint32(end + 16, true);
  const entries = schemes.flatMap(([id, names]) => {
    const value = part(...names.map(signer));
    return [...number(value.length + 4, 8), ...number(id, 4), ...value];
  });
  const length = number(entries.length + 24, 8);
  const block = [...length, ...entries, ...length, ...strToU8("APK Sig Block 42")];
  view.setUint32(end + 16, list + block.length, true);
  return new Uint8Array([...archive.subarray(0, list), ...block, ...archive.subarray(list)]);
}

const read = (archive: Uint8Array) =>
  signersOf({ size: archive.length, read: (offset, length) => archive.subarray(offset, offset + length) });

test("names who signed a package, whichever scheme it uses and in whatever order they did", () => {
  expect(read(signed([[SCHEME_2, ["ours"]]]))).toBe("ours");
  expect(
    read(
      signed([
        [0x42726577, ["padding"]],
        [SCHEME_3, ["ours"]],
      ]),
    ),
  ).toBe("ours");
  expect(
    read(
      signed([
        [SCHEME_3, ["new"]],
        [SCHEME_2, ["ours"]],
      ]),
    ),
  ).toBe("ours");
  expect(read(signed([[SCHEME_2, ["b", "a"]]]))).toBe(read(signed([[SCHEME_2, ["a", "b"]]])));
});

test("refuses a package that nobody signed, and one whose signature is cut off", () => {
  const damaged = signed([[SCHEME_2, ["ours"]]]);
  const at = Buffer.from(damaged).indexOf("ours") - 4;
  damaged[at + 2] = 1;
  const unsigned = zipSync({ "classes.dex": strToU8("code") });
  for (const wrong of [unsigned, damaged, signed([[SCHEME_2, []]]), signed([[1, ["ours"]]]), new Uint8Array()]) {
    expect(() => read(wrong)).toThrow("Not an app's package");
  }
});
