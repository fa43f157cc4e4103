import { rm } from "node:fs/promises";
import { resolve } from "node:path";
import { handOver } from "./command";

/** Takes pictures of all screens on phones of both systems. */
const folder = resolve("dist/screens");
await rm(folder, { recursive: true, force: true });
console.log(`Pictures go to ${folder}`);
const journeys = ["test", "e2e/phone/screens", "--project", "android", "ios"];
handOver(["node_modules/@playwright/test/cli.js", ...journeys], { SCREENS: folder });
