import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { expo, type RunOptions, run } from "./command";
import { APP_INPUTS, readVersion } from "./webApp";

export const PHONE_APP = "dist/phone";

/**
 * Builds what the app runs on phones, for both systems, unless the last build is of the same sources. Says in one line
 * what it did.
 */
export async function buildPhones(options?: RunOptions): Promise<string> {
  const started = Date.now();
  const mark = join(PHONE_APP, "version");
  const version = await readVersion(APP_INPUTS);
  if ((await readFile(mark, "utf8").catch(() => "")) === version) return `${PHONE_APP} is up to date`;

  // An installable app gets bytecode, which only the phones' own engine runs; the journeys run the script itself.
  const form = ["--platform", "android", "--platform", "ios", "--no-bytecode"];
  const { code, output } = await run([expo, "export", ...form, "--output-dir", PHONE_APP], options);
  if (code !== 0) throw new Error(`${PHONE_APP} can't be built:\n${output}`);
  await writeFile(mark, version);
  return `${PHONE_APP} built in ${((Date.now() - started) / 1000).toFixed(1)} s`;
}
