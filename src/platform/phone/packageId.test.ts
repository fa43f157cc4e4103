import { strToU8, type Zippable, zipSync } from "fflate";
import { packageIdOf } from "./packageId";

const bytes = (...numbers: [value: number, size: 1 | 2 | 4][]): number[] =>
  numbers.flatMap(([value, size]) => Array.from({ length: size }, (_, byte) => (value >>> (byte * 8)) & 0xff));

/** A compiled manifest with nothing but the id of its app. */
function manifest(id: string, isUtf8: boolean): Uint8Array {
  const texts = ["package", id].map((text) =>
    isUtf8
      ? [text.length, text.length, ...strToU8(text), 0]
      : bytes([text.length, 2], ...Array.from(text, (sign): [number, 2] => [sign.charCodeAt(0), 2]), [0, 2]),
  );
  const length = texts.flat().length;
  const pool = [
    ...bytes([0x0001, 2], [28, 2], [36 + length, 4], [2, 4], [0, 4], [isUtf8 ? 0x100 : 0, 4], [36, 4], [0, 4]),
    ...bytes([0, 4], [texts[0].length, 4]),
    ...texts.flat(),
  ];
  const element = [
    ...bytes([0x0102, 2], [16, 2], [56, 4], [1, 4], [-1, 4]),
    ...bytes([-1, 4], [0, 4], [20, 2], [20, 2], [1, 2], [0, 2], [0, 2], [0, 2]),
    ...bytes([-1, 4], [0, 4], [1, 4], [0x03000008, 4], [1, 4]),
  ];
  return new Uint8Array([...bytes([0x0003, 2], [8, 2], [8 + pool.length + element.length, 4]), ...pool, ...element]);
}

const idIn = (archive: Uint8Array) =>
  packageIdOf({ size: archive.length, read: (offset, length) => archive.subarray(offset, offset + length) });
const other: Zippable = { "classes.dex": strToU8("code ".repeat(50_000)) };

test.each([
  ["UTF-8, packed", true, 6],
  ["UTF-16, as it is", false, 0],
] as const)("reads the id from a manifest in %s", (_what, isUtf8, level) => {
  const archive = zipSync({ ...other, "AndroidManifest.xml": [manifest("ru.velora.app", isUtf8), { level }] });
  expect(idIn(archive)).toBe("ru.velora.app");
});

test("refuses what is no package, and one with two manifests", () => {
  const twin = manifest("ru.velora.app", true);
  const archive = zipSync({ "AndroidManifest.xml": twin, "AndroidManifest.xmk": manifest("com.other", true) });
  const doubled = Buffer.from(Buffer.from(archive).toString("latin1").replaceAll(".xmk", ".xml"), "latin1");
  for (const wrong of [doubled, zipSync(other), strToU8("<html></html>".repeat(9)), new Uint8Array()]) {
    expect(() => idIn(wrong)).toThrow("Not an app's package");
  }
});
