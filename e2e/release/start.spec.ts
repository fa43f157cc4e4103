import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import { TESTED_RELEASE, WEB_APP } from "../../scripts/webApp";
import { expect, hosts, passWelcome, test } from "./harness";

const LARGE = { width: 1280, height: 900 };
const PUSH = JSON.stringify({ data: { topic_key: "42", seq: "7" }, notification: { title: "Приз" } });
const asked = new URLSearchParams({ build: "debug", os: "ios", push: PUSH, kit: "Button" });

for (const viewport of [undefined, LARGE]) {
  test(`a browser has nothing to complain about ${viewport ? "in a large window" : "on a phone"}`, async ({
    page,
    open,
  }) => {
    if (viewport) await page.setViewportSize(viewport);
    const complaints: string[] = [];
    page.on("console", (message) => {
      if (message.type() === "error") complaints.push(message.text());
    });
    await open();
    await passWelcome(viewport ? page.frameLocator("#phone") : page);
    expect(complaints).toEqual([]);
  });
}

test("a link can't turn the app into a test build, nor choose its servers", async ({ page, open, stand }) => {
  const called = new Set<string>();
  page.on("request", (request) => {
    if (["fetch", "xhr", "websocket"].includes(request.resourceType())) called.add(new URL(request.url()).host);
  });
  await open(`/?${asked}`);
  await expect.poll(() => [...called]).toEqual([hosts.api]);
  expect(await page.evaluate(() => "velora" in globalThis)).toBe(false);
  expect((await stand.requests())[0]?.headers).toMatchObject({ "x-device-type": "android" });
});

test("no script of the release holds the developers' screen", async () => {
  const holders = async (folder: string) => {
    const files = await readdir(folder, { recursive: true });
    const scripts = files.filter((name) => name.endsWith(".js")).map((name) => readFile(join(folder, name), "utf8"));
    return (await Promise.all(scripts)).filter((script) => script.includes("tools_btn_tokenLogin")).length;
  };
  expect(await holders(WEB_APP)).toBeGreaterThan(0);
  expect(await holders(TESTED_RELEASE.target)).toBe(0);
});
