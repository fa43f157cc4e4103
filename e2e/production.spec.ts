import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import { test as base, expect } from "@playwright/test";
import { readPolicy } from "../scripts/policy";
import { buildWeb, RELEASE, WEB_APP } from "../scripts/webApp";
import { startStand } from "../server/start";

const MINUTE = 60_000;

/** The addresses of the two builds, made one after the other with other settings. */
const test = base.extend<object, { addresses: { tested: string; released: string } }>({
  addresses: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the wanted fixtures from this pattern
    async ({}, use) => {
      await buildWeb(RELEASE);
      const servers = await Promise.all(
        [WEB_APP, RELEASE.target].map((folder) => startStand({ folder, port: 0, isPacking: false })),
      );
      const [tested, released] = servers.map(({ address }) => address);
      await use({ tested, released });
      await Promise.all(servers.map((server) => server.close()));
    },
    { scope: "worker", timeout: 10 * MINUTE },
  ],
});

const PUSH = JSON.stringify({ data: { topic_key: "42", seq: "7" }, notification: { title: "Приз" } });
const asked = new URLSearchParams({ build: "debug", os: "ios", push: PUSH, kit: "Button" });

test("a link can't turn the released app into a test build, nor choose its servers", async ({ page, addresses }) => {
  const hosts = new Set<string>();
  const calls: Record<string, string>[] = [];
  await page.route(/\/\/(?!127\.0\.0\.1)/, async (route) => {
    hosts.add(new URL(route.request().url()).host);
    if (route.request().method() !== "OPTIONS") calls.push(route.request().headers());
    await route.abort();
  });
  const ownCalls: string[] = [];
  page.on("request", (request) => {
    if (
      request.url().startsWith(addresses.released) &&
      ["fetch", "xhr", "eventsource"].includes(request.resourceType())
    )
      ownCalls.push(request.url());
  });

  await page.goto(`${addresses.released}/?${asked}`);
  await expect(page.locator("#splash")).toHaveCount(0);
  await expect.poll(() => [...hosts]).toEqual(["api.velora.example"]);
  expect(await page.evaluate(() => "velora" in globalThis)).toBe(false);
  expect(ownCalls).toEqual([]);
  expect(calls[0]).toMatchObject({ "x-device-type": "android" });
});

test("the released app starts under the policy that its build names", async ({ page, addresses }) => {
  const policy = await readPolicy(RELEASE.target);
  const refused: string[] = [];
  page.on("console", (message) => {
    if (message.text().includes("Content Security Policy")) refused.push(message.text());
  });
  await page.route(`${addresses.released}/`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, headers: { ...response.headers(), "Content-Security-Policy": policy } });
  });
  await page.goto(addresses.released);
  await expect(page.locator("#splash")).toHaveCount(0);
  expect(refused).toEqual([]);
});

test("no script of the released app holds the developers' screen", async ({ addresses }) => {
  const holders = async (folder: string) => {
    const files = await readdir(folder, { recursive: true });
    const scripts = files.filter((name) => name.endsWith(".js")).map((name) => readFile(join(folder, name), "utf8"));
    return (await Promise.all(scripts)).filter((script) => script.includes("tools_btn_tokenLogin")).length;
  };
  expect(addresses.released).not.toBe(addresses.tested);
  expect(await holders(WEB_APP)).toBeGreaterThan(0);
  expect(await holders(RELEASE.target)).toBe(0);
});

test("the build for tests, of the same sources, keeps its own settings", async ({ page, addresses }) => {
  await page.goto(`${addresses.tested}/?build=staging`);
  await expect(page.locator("#splash")).toHaveCount(0);
  expect(await page.evaluate(() => "velora" in globalThis)).toBe(true);
});
