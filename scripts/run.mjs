// Runs a TypeScript program: node scripts/run.mjs server/main.ts [arguments]
import "./installed.mjs";
import { mkdir, rm } from "node:fs/promises";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";

const [entry, ...rest] = process.argv.slice(2);
if (!entry) {
  console.error("usage: node scripts/run.mjs FILE.ts [arguments]");
  process.exit(2);
}

const { build } = await import("esbuild");

// Inside node_modules, so that the bundle finds the installed packages by their names.
const folder = resolve("node_modules/.cache/run");
const script = resolve(folder, `${process.pid}.mjs`);

await mkdir(folder, { recursive: true });
await build({
  entryPoints: [entry],
  outfile: script,
  bundle: true,
  platform: "node",
  format: "esm",
  target: "node20",
  packages: "external",
  sourcemap: "inline",
  logLevel: "error",
});

process.argv = [process.argv[0], resolve(entry), ...rest];
process.setSourceMapsEnabled(true);
try {
  await import(pathToFileURL(script).href);
} finally {
  await rm(script, { force: true });
}
