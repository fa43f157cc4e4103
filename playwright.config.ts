import { defineConfig } from "@playwright/test";
import type { System } from "./e2e/phone/harness";
import { findChromium, HOW_TO_GET_CHROMIUM, hasWebKit } from "./scripts/chromium";

const executablePath = findChromium();
if (!executablePath) throw new Error(HOW_TO_GET_CHROMIUM);

/** Failures show soon, unless the whole test run keeps the machine busy beside the journeys. */
const PATIENCE_MS = process.env.CI ? 45_000 : 15_000;

/** People's browsers refuse a window that no press has asked for. */
const launchOptions = { executablePath, ignoreDefaultArgs: ["--disable-popup-blocking"] };

export default defineConfig<{ os: System }>({
  testDir: "e2e",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  globalSetup: "./e2e/build.ts",
  reporter: "list",
  timeout: 180_000,
  expect: { timeout: PATIENCE_MS },
  projects: [
    // Both kinds may run side by side, and each run clears its folder first.
    {
      name: "browser",
      testIgnore: ["**/e2e/phone/**", "**/e2e/release/**", "**/e2e/webkit/**"],
      outputDir: "test-results/browser",
      use: { launchOptions },
    },
    { name: "released app", testMatch: "**/e2e/release/build.ts", outputDir: "test-results/released" },
    {
      name: "release",
      testMatch: "**/e2e/release/*.spec.ts",
      dependencies: ["released app"],
      outputDir: "test-results/release",
      use: { launchOptions },
    },
    ...(hasWebKit()
      ? [{ name: "webkit", testMatch: "**/e2e/webkit/*.spec.ts", outputDir: "test-results/webkit" }]
      : []),
    { name: "phone app", testMatch: "**/e2e/phone/build.ts", outputDir: "test-results/phone" },
    {
      name: "android",
      testMatch: "**/e2e/phone/*.spec.ts",
      dependencies: ["phone app"],
      outputDir: "test-results/android",
      use: { os: "android" },
    },
    {
      name: "ios",
      testMatch: "**/e2e/phone/*.spec.ts",
      dependencies: ["phone app"],
      outputDir: "test-results/ios",
      use: { os: "ios" },
    },
  ],
  use: {
    actionTimeout: PATIENCE_MS,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: "ru-RU",
    timezoneId: "Europe/Moscow",
    screenshot: "only-on-failure",
    launchOptions: { executablePath },
  },
});
