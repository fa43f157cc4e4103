import { readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { findNginx, hasWebKit, provideChromium } from "./chromium";
import { type Outcome, type RunOptions, run } from "./command";
import { buildPhones, PHONE_APP } from "./phoneApp";
import { buildWeb } from "./webApp";
import { weighStart } from "./weight";

interface Result {
  passed: number;
  failed: number;
  skipped: number;
  /** Shown when something failed. */
  output: string;
}

const ONE_PASSED = { passed: 1, failed: 0, skipped: 0 };
const ONE_FAILED = { passed: 0, failed: 1, skipped: 0 };

async function command(args: string[], options?: RunOptions): Promise<Result> {
  const { code, output } = await run(args, options);
  return { ...(code === 0 ? ONE_PASSED : ONE_FAILED), output };
}

async function step(work: () => Promise<string>): Promise<Result> {
  try {
    return { ...ONE_PASSED, output: await work() };
  } catch (error) {
    return { ...ONE_FAILED, output: error instanceof Error ? error.message : String(error) };
  }
}

/** Runs a test runner that also writes its result as JSON, and counts its cases. */
async function cases<Report>(
  name: string,
  start: (reportFile: string) => Promise<Outcome>,
  count: (report: Report) => Omit<Result, "output">,
): Promise<Result> {
  const reportFile = join(tmpdir(), `velora-${name}-${process.pid}.json`);
  const { code, output } = await start(reportFile);
  try {
    const counted = count(JSON.parse(await readFile(reportFile, "utf8")));
    // A run that broke off, or that no case stands for, has failed all the same.
    return { ...counted, failed: code === 0 ? counted.failed : Math.max(counted.failed, 1), output };
  } catch {
    return { ...ONE_FAILED, output };
  } finally {
    await rm(reportFile, { force: true });
  }
}

interface UnitReport {
  numPassedTests: number;
  numFailedTests: number;
  numRuntimeErrorTestSuites: number;
  numPendingTests: number;
}
const unitTests = () =>
  cases<UnitReport>(
    "unit",
    (file) => run(["node_modules/jest/bin/jest.js", "--json", `--outputFile=${file}`, "--silent"]),
    (report) => ({
      passed: report.numPassedTests,
      failed: report.numFailedTests + report.numRuntimeErrorTestSuites,
      skipped: report.numPendingTests,
    }),
  );

interface JourneyReport {
  stats: { expected: number; unexpected: number; flaky: number; skipped: number };
}
const journeys = (...projects: ("browser" | "webkit" | "release" | "android" | "ios")[]) =>
  cases<JourneyReport>(
    `journeys-${projects[0]}`,
    // Tells the failures last: of much output one often sees only the end.
    (file) =>
      run(["node_modules/@playwright/test/cli.js", "test", "--reporter=dot,json", "--project", ...projects], {
        env: { PLAYWRIGHT_JSON_OUTPUT_FILE: file },
      }),
    ({ stats }) => ({ passed: stats.expected, failed: stats.unexpected + stats.flaky, skipped: stats.skipped }),
  );

const results: Result[] = [];

async function check(name: string, work: () => Promise<Result>): Promise<boolean> {
  const started = Date.now();
  const result = await work();
  results.push(result);
  const seconds = ((Date.now() - started) / 1000).toFixed(1);
  if (result.failed > 0) console.log(`\n${result.output.trim()}\n`);
  console.log(`${result.failed > 0 ? "FAILED" : "ok    "} ${name}, ${result.passed} passed, ${seconds} s`);
  return result.failed === 0;
}

async function onPhones(): Promise<void> {
  const isBuilt = await check("phone bundles", () => step(() => buildPhones(PHONE_APP, { inBackground: true })));
  if (isBuilt) await check("journeys on phones", () => journeys("android", "ios"));
}

const phones = process.argv.includes("--bundles") ? onPhones() : undefined;
const [canBrowse, isBuilt] = await Promise.all([
  check("browser", () => step(provideChromium)),
  check("web app", () => step(buildWeb)),
  check("types", () => command(["node_modules/typescript/bin/tsc", "-p", "."])),
  check("lint", () => command(["node_modules/@biomejs/biome/bin/biome", "ci", "--error-on-warnings", "--colors=off"])),
  check("unit tests", unitTests),
]);
if (isBuilt) await check("the start's weight", () => step(weighStart));
if (!canBrowse || !isBuilt) console.log("The journeys need the browser and the web app: left out.");
else {
  const canRelease = findNginx() !== undefined;
  const others = [hasWebKit() && ("webkit" as const), canRelease && ("release" as const)].filter(
    (name) => name !== false,
  );
  await check("journeys", () => journeys("browser", ...others));
  if (!hasWebKit()) console.log("The journeys in Safari's engine need WebKitWebDriver and Xvfb: left out.");
  if (!canRelease) console.log("The journeys on the released web app need nginx: left out.");
}
await phones;

const sum = (count: "passed" | "failed" | "skipped") => results.reduce((total, result) => total + result[count], 0);
const skipped = sum("skipped");
process.exitCode = sum("failed") > 0 ? 1 : 0;
console.log(`\n${sum("passed")} passed, ${sum("failed")} failed${skipped > 0 ? `, ${skipped} skipped` : ""}`);
