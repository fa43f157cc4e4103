import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { WEB_APP } from "./webApp";

/** A little more than there is. Raise it for what the first screen needs; the rest comes by `laterCode`. */
const MOST_KB = 440;

/** The scripts that a browser has to fetch before the first screen stands, compressed: to the byte the same in each run. */
export async function weighStart(): Promise<string> {
  const page = await readFile(join(WEB_APP, "index.html"), "utf8");
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, path]) => readFile(join(WEB_APP, path)));
  const bytes = (await Promise.all(scripts)).reduce((sum, script) => sum + gzipSync(script).length, 0);
  const weight = `The scripts of the start weigh ${(bytes / 1024).toFixed(1)} KB, of ${MOST_KB} at most`;
  if (scripts.length === 0 || bytes > MOST_KB * 1024) throw new Error(weight);
  return weight;
}
