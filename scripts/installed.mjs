import { existsSync } from "node:fs";

if (!existsSync("node_modules/.package-lock.json")) {
  console.error("The packages aren't installed yet: run `npm ci` first.");
  process.exit(1);
}
