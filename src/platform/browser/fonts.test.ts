import { readdirSync, readFileSync } from "node:fs";

const FOLDER = "public/fonts";
/** The names of a font's tables stand uncompressed before its content. */
const DIRECTORY_LENGTH = 200;

test("no font has a table of styles, whose names were cut out: Firefox would complain of it at each start", () => {
  const fonts = readdirSync(FOLDER).filter((file) => file.endsWith(".woff2"));
  expect(fonts).toHaveLength(16);
  const isNamed = (file: string) => readFileSync(`${FOLDER}/${file}`).subarray(0, DIRECTORY_LENGTH).includes("STAT");
  expect(fonts.filter(isNamed)).toEqual([]);
});
