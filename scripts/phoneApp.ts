import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { expo, type RunOptions, run } from "./command";
import { APP_INPUTS, readVersion } from "./webApp";

type System = "android" | "ios";

interface PhoneBuild {
  systems: System[];
  target: string;
  settings?: Record<string, string>;
}

export const PHONE_APP: PhoneBuild = { systems: ["android", "ios"], target: "dist/phone" };

/** The app as the users of a system get it. In a folder of its own: the journeys of both systems build theirs at once. */
export const phoneRelease = (system: System): PhoneBuild => ({
  systems: [system],
  target: `dist/phone-release/${system}`,
  settings: { EXPO_PUBLIC_BUILD: "prod" },
});

/** Builds what the app runs on phones, unless the last build is of the same sources. Says in one line what it did. */
export async function buildPhones(
  { systems, target, settings }: PhoneBuild = PHONE_APP,
  options?: RunOptions,
): Promise<string> {
  const started = Date.now();
  const mark = join(target, "version");
  const version = await readVersion(APP_INPUTS, settings);
  if ((await readFile(mark, "utf8").catch(() => "")) === version) return `${target} is up to date`;

  // An installable app gets bytecode, which only the phones' own engine runs; the journeys run the script itself.
  const form = [...systems.flatMap((system) => ["--platform", system]), "--no-bytecode"];
  const { code, output } = await run([expo, "export", ...form, "--output-dir", target], { env: settings, ...options });
  if (code !== 0) throw new Error(`${target} can't be built:\n${output}`);
  await writeFile(mark, version);
  return `${target} built in ${((Date.now() - started) / 1000).toFixed(1)} s`;
}
