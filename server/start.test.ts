/** @jest-environment node */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { COMMON_HEADERS, startForTest } from "./testing";

const TIME = "/chat/getCurrentTime";
const SCRIPT = "entry-0123456789abcdef0123456789abcdef.js";

let folder: string;
let stand: Awaited<ReturnType<typeof startForTest>>;

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "stand-"));
  const app = join(folder, "app");
  mkdirSync(app);
  writeFileSync(join(folder, "private.txt"), "not for the browser");
  writeFileSync(join(app, "index.html"), "<title>app</title>");
  writeFileSync(join(app, SCRIPT), "let app;".repeat(1000));
  stand = await startForTest(app);
});
beforeEach(() => stand.control("POST", "reset"));
afterAll(async () => {
  await stand.close();
  rmSync(folder, { recursive: true });
});

test("the built app comes packed and is kept by browsers; other addresses show its page", async () => {
  const script = await fetch(`${stand.address}/${SCRIPT}`, { headers: { "Accept-Encoding": "br" } });
  expect(script.headers.get("content-encoding")).toBe("br");
  expect(script.headers.get("cache-control")).toContain("immutable");
  expect(await script.text()).toHaveLength(8000);

  const page = await fetch(`${stand.address}/cars/kia`);
  expect(page.headers.get("cache-control")).toBe("no-cache");
  expect(await page.text()).toContain("<title>app</title>");
  expect((await fetch(`${stand.address}/gone.js`)).status).toBe(404);
  expect((await fetch(`${stand.address}/..%2fprivate.txt`)).status).toBe(404);
  expect((await fetch(`${stand.address}/%E0%A4%A`)).status).toBe(200);
});

test("answers come packed to those who unpack them, and pictures are kept by browsers", async () => {
  const ask = (packing: string) =>
    fetch(`${stand.address}/searcher/getCarsSelections`, {
      method: "POST",
      headers: { ...COMMON_HEADERS, "Accept-Encoding": packing },
      body: "{}",
    });
  const [br, gzip, plain] = await Promise.all(["gzip, br", "gzip", "identity"].map(ask));
  expect([br, gzip, plain].map(({ headers }) => headers.get("content-encoding"))).toEqual(["br", "gzip", null]);
  expect(Number(br.headers.get("content-length"))).toBeLessThan(Number(plain.headers.get("content-length")) / 4);
  expect(await br.json()).toEqual(await plain.json());

  const { data } = await stand.post("/searcher/getCars", { per_page: 1, filter: { use_calculated_price: true } });
  const photo = await fetch(data.results[0].images[0].urls.url_preview);
  expect([photo.status, photo.headers.get("cache-control")]).toEqual([200, "public, max-age=86400"]);
});

test("a call without the common headers, with a strange body or to no endpoint is refused", async () => {
  const { "X-App": _, ...headers } = COMMON_HEADERS;
  expect(await stand.post(TIME, {}, headers)).toMatchObject({ status: 400, error: { data: ["x-app"] } });
  const ask = async (method: string) => fetch(`${stand.address}/searcher/getCars`, { method, headers: COMMON_HEADERS });
  expect(await (await ask("POST")).json()).toMatchObject({ data: { errors: [{ data: ["content-type"] }] } });
  expect((await ask("PUT")).status).toBe(405);
  expect(await stand.post(TIME, { extra: 1 })).toMatchObject({ status: 400, error: { data: "unknown field extra" } });

  const warn = jest.spyOn(console, "warn").mockImplementation();
  expect(await stand.post("/chat/none")).toMatchObject({ status: 404, error: { code: "UnknownMethod" } });
  await stand.post("/chat/none");
  expect(warn.mock.calls).toEqual([["no endpoint POST /chat/none"]]);
  warn.mockRestore();
  expect(await stand.post(TIME)).toMatchObject({ status: 200, data: { milliseconds: expect.any(Number) } });
});

test("rules replace, delay and cut the next answers, several at once, and run out", async () => {
  await stand.control("POST", "rules", { path: TIME, delay: 60, times: 2 });
  await stand.control("POST", "rules", { path: "/chat", status: 403, headers: { "x-is-attack": 1 }, times: 1 });
  const start = performance.now();
  const blocked = await fetch(stand.address + TIME, { method: "POST", headers: COMMON_HEADERS });
  expect(performance.now() - start).toBeGreaterThan(55);
  expect([blocked.status, blocked.headers.get("x-is-attack")]).toEqual([403, "1"]);
  expect((await stand.post(TIME)).status).toBe(200);

  const body = { data: { data: { list: null } } };
  await stand.control("POST", "rules", { path: "getRegions", times: 1, body });
  expect(await (await fetch(`${stand.address}/searcher/getRegions`, { method: "POST" })).json()).toEqual(body);

  await stand.control("POST", "rules", { path: "ki", cut: true });
  expect((await fetch(`${stand.address}/cars/kia`)).status).toBe(200);
  await stand.control("POST", "rules", { path: "kia", cut: true });
  await expect(fetch(`${stand.address}/cars/kia`)).rejects.toThrow();
  await stand.control("DELETE", "rules");
  expect((await fetch(`${stand.address}/cars/kia`)).status).toBe(200);
});

test("requests are told oldest first until they are forgotten; a reset clears settings too", async () => {
  await stand.post(TIME, {});
  await stand.post("/searcher/suggestHints", { text: "bmw" });
  expect(await stand.control("GET", "requests")).toMatchObject([
    { method: "POST", path: TIME, headers: { "x-app": "rn-vlora" }, body: {} },
    { path: "/searcher/suggestHints", body: { text: "bmw" } },
  ]);
  await stand.control("DELETE", "requests");
  expect(await stand.control("GET", "requests")).toEqual([]);

  const first = await stand.control("GET", "config/android");
  await stand.control("POST", "config", { isSSL: false });
  await stand.control("POST", "config", { rating: { amount: 1 } });
  expect(await stand.control("GET", "config/android")).toEqual({ ...first, isSSL: false, rating: { amount: 1 } });
  await stand.control("POST", "reset");
  expect(await stand.control("GET", "config/android")).toEqual(first);
});

test("a push reaches every open app", async () => {
  const apps = await Promise.all([1, 2].map(() => fetch(`${stand.address}/_stand/events`)));
  const message = { data: { type: "news" }, notification: { title: "Новости" } };
  expect(await stand.control("POST", "push", { ...message, opened: true })).toEqual({ apps: 2 });
  for (const { body } of apps) {
    const reader = body?.pipeThrough(new TextDecoderStream()).getReader();
    let received = "";
    while (!received.includes("data:")) received += (await reader?.read())?.value;
    expect(JSON.parse(received.slice(received.indexOf("{")))).toEqual({ kind: "push", message, opened: true });
    await reader?.cancel();
  }
});
