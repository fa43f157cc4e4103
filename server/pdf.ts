import { readFileSync } from "node:fs";
import { deflateSync } from "node:zlib";

// Just enough of PDF for a page of text in the app's own font, which has Russian letters.

const FONT = "src/assets/fonts/DARivaRuzozar-Regular.ttf";
const PAGE = { width: 595, height: 842, margin: 56 };

export interface PdfLine {
  text: string;
  /** Of the letters, in points. */
  size?: number;
  /** Above the line. */
  gap?: number;
}

/** Where the glyphs of letters are in a TrueType font, and how wide they are. */
function readFont(file: Buffer) {
  const tables = new Map(
    Array.from({ length: file.readUInt16BE(4) }, (_, index) => {
      const entry = 12 + 16 * index;
      return [file.toString("latin1", entry, entry + 4), file.readUInt32BE(entry + 8)] as const;
    }),
  );
  const at = (table: string, offset: number) => file.readUInt16BE((tables.get(table) ?? 0) + offset);
  const perEm = at("head", 18);
  const widths = at("hhea", 34);

  const cmap = tables.get("cmap") ?? 0;
  const subtables = Array.from({ length: at("cmap", 2) }, (_, index) => cmap + file.readUInt32BE(cmap + 8 + 8 * index));
  // The kind that maps ranges of two-byte letters: every font has one.
  const ranges = subtables.find((start) => file.readUInt16BE(start) === 4) ?? cmap;
  const size = file.readUInt16BE(ranges + 6);
  const [ends, starts, deltas, offsets] = [14, 16 + size, 16 + 2 * size, 16 + 3 * size].map((part) => ranges + part);

  const glyphOf = (letter: string): number => {
    const code = letter.charCodeAt(0);
    for (let place = 0; place < size; place += 2) {
      if (file.readUInt16BE(ends + place) < code) continue;
      const start = file.readUInt16BE(starts + place);
      if (start > code) return 0;
      const delta = file.readUInt16BE(deltas + place);
      const offset = file.readUInt16BE(offsets + place);
      if (offset === 0) return (code + delta) % 65_536;
      const glyph = file.readUInt16BE(offsets + place + offset + 2 * (code - start));
      return glyph && (glyph + delta) % 65_536;
    }
    return 0;
  };
  const widthOf = (glyph: number) => Math.round((at("hmtx", 4 * Math.min(glyph, widths - 1)) * 1000) / perEm);
  return { glyphOf, widthOf };
}

const hex = (glyph: number) => glyph.toString(16).padStart(4, "0");

/** One page with these lines from top to bottom. */
export function writePdf(lines: readonly PdfLine[]): Buffer {
  const file = readFileSync(FONT);
  const { glyphOf, widthOf } = readFont(file);
  const used = new Set<number>();
  let top = PAGE.height - PAGE.margin;
  const content = lines.map(({ text, size = 12, gap = 6 }) => {
    top -= gap + size;
    const glyphs = [...text].map(glyphOf);
    for (const glyph of glyphs) used.add(glyph);
    return `BT /F ${size} Tf ${PAGE.margin} ${top} Td <${glyphs.map(hex).join("")}> Tj ET`;
  });

  const stream = (bytes: Buffer, more = "") => {
    const packed = deflateSync(bytes);
    const head = `<< /Length ${packed.length} /Filter /FlateDecode ${more} >>\nstream\n`;
    return Buffer.concat([Buffer.from(head), packed, Buffer.from("\nendstream")]);
  };
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${PAGE.width} ${PAGE.height}] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>`,
    stream(Buffer.from(content.join("\n"))),
    "<< /Type /Font /Subtype /Type0 /BaseFont /Text /Encoding /Identity-H /DescendantFonts [6 0 R] >>",
    `<< /Type /Font /Subtype /CIDFontType2 /BaseFont /Text /CIDSystemInfo << /Registry (Adobe) /Ordering (Identity) /Supplement 0 >> /FontDescriptor 7 0 R /CIDToGIDMap /Identity /W [${[...used].map((glyph) => `${glyph} [${widthOf(glyph)}]`).join(" ")}] >>`,
    "<< /Type /FontDescriptor /FontName /Text /Flags 4 /FontBBox [0 -300 1000 1000] /ItalicAngle 0 /Ascent 900 /Descent -250 /CapHeight 700 /StemV 80 /FontFile2 8 0 R >>",
    stream(file, `/Length1 ${file.length}`),
  ];

  const parts = [Buffer.from("%PDF-1.7\n")];
  let length = parts[0].length;
  const places = objects.map((object, index) => {
    const place = length;
    const part = Buffer.concat([Buffer.from(`${index + 1} 0 obj\n`), Buffer.from(object), Buffer.from("\nendobj\n")]);
    parts.push(part);
    length += part.length;
    return `${String(place).padStart(10, "0")} 00000 n \n`;
  });
  const count = objects.length + 1;
  parts.push(
    Buffer.from(
      `xref\n0 ${count}\n0000000000 65535 f \n${places.join("")}trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${length}\n%%EOF\n`,
    ),
  );
  return Buffer.concat(parts);
}
