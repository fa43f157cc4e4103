import { spawn } from "node:child_process";
import { accessSync, constants, existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { chromium } from "@playwright/test";
import { finish } from "./command";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome", "microsoft-edge"];

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

const placesOf = (name: string) =>
  (process.env.PATH ?? "").split(delimiter).map((folder: string) => join(folder, name));

/** Debian keeps it where only root looks. */
export const findNginx = () => [...placesOf("nginx"), "/usr/sbin/nginx"].find(isProgram);

/** Whether the engine of Safari can be driven here. */
export const hasWebKit = () => ["WebKitWebDriver", "Xvfb"].every((name) => placesOf(name).some(isProgram));

/** The setting CHROMIUM, else a browser on the PATH, else the one in Playwright's store. */
export function findChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  return [...NAMES.flatMap(placesOf), chromium.executablePath()].find(isProgram);
}

export const HOW_TO_GET_CHROMIUM =
  "No Chromium found: install one, or run `npx playwright install chromium`, or set CHROMIUM to its program.";

/** Installs Debian's Chromium where that needs no question, and answers with the program's path. */
export async function provideChromium(): Promise<string> {
  const found = findChromium();
  if (found) return found;
  if (process.getuid?.() !== 0 || !existsSync("/etc/debian_version")) throw new Error(HOW_TO_GET_CHROMIUM);
  const install =
    "apt-get update && apt-get install -y --no-install-recommends chromium fonts-dejavu-core fonts-liberation";
  const { output } = await finish(
    spawn("sh", ["-c", install], {
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
      stdio: ["ignore", "pipe", "pipe"],
    }),
  );
  const installed = findChromium();
  if (!installed) throw new Error(`${HOW_TO_GET_CHROMIUM}\n${output}`);
  return installed;
}
