import { connections } from "@/library/connections";
import { http } from "@/platform/http";
import type { HttpResponse } from "@/platform/types";
import { Config } from "@/services/Config";
import { request } from "./request";

jest.mock("@/platform/http", () => ({ http: { plain: jest.fn(), pinned: jest.fn() } }));

const URL = "https://api.x.ru/searcher/getCars";
const { pinned, plain } = jest.mocked(http);

const response = (status: number, text: string, headers: Record<string, string> = {}): HttpResponse => ({
  ok: status === 200,
  status,
  statusText: "",
  url: URL,
  headers: { get: (name) => headers[name] ?? null },
  text: async () => text,
  json: async () => JSON.parse(text),
});

beforeEach(() => {
  pinned.mockReset().mockResolvedValue(response(200, "{}"));
  plain.mockReset().mockResolvedValue(response(200, "{}"));
});

test.each<[number, string, object]>([
  [200, '{"data":{"data":{"id":1}}}', { ok: true, data: { id: 1 } }],
  [200, '{"data":{"id":1}}', { ok: true, data: { id: 1 } }],
  [200, '{"data":{"data":0}}', { ok: true, data: { data: 0 } }],
  [200, '{"data":[]}', { ok: true, data: [] }],
  [200, "null", { ok: false, status: 200 }],
  [201, '{"id":1}', { ok: false, status: 201, data: { id: 1 } }],
  [
    403,
    '{"data":{"errors":[{"code":"No"}]}}',
    { ok: false, status: 403, url: URL, data: { errors: [{ code: "No" }] } },
  ],
  [500, "<html>", { ok: false, status: "inFetchException", info: { status: 500 } }],
  [200, "", { ok: false, status: "inFetchException" }],
])("%i %s", async (status, text, result) => {
  pinned.mockResolvedValue(response(status, text));
  expect(await request(URL)).toMatchObject(result);
});

test("pins every address but those of files, and limits the wait of a pinned GET", async () => {
  await request(URL, { params: { platform: "android", id: null } });
  await request(URL, { method: "POST", headers: { "Content-Type": "application/javascript" } });
  await request("https://api.x.ru/media/uploadFile", { method: "POST", body: { type: "formData" } });
  const certs = expect.arrayContaining(["ssl_DST", "ssl_ylh"]);
  expect(pinned.mock.calls).toMatchObject([
    [`${URL}?platform=android`, { method: "GET", timeoutInterval: 5000, sslPinning: { certs } }],
    [URL, { method: "POST", body: "{}", headers: { "Content-Type": "application/javascript", "X-App": "rn-vlora" } }],
  ]);
  expect(plain.mock.calls).toMatchObject([["https://api.x.ru/media/uploadFile", { body: { type: "formData" } }]]);
  for (const [, { timeoutInterval }] of [...pinned.mock.calls, ...plain.mock.calls])
    expect(timeoutInterval).toBeGreaterThan(0);
});

test("tells what travels when asked to, but for the secrets, whatever becomes of the telling", async () => {
  const customEvent = jest.fn((_name: string) => {
    throw new Error("no analytics");
  });
  connections.customEvent = customEvent;
  Config.config.boolean.isDebugRest = true;
  pinned.mockResolvedValue(response(200, '{"jwt":"secret","id":7}'));
  const headers = { Authorization: "Bearer secret" };
  const result = await request(URL, { method: "POST", headers, body: '{"token":"secret","page":2}' });
  Config.config.boolean.isDebugRest = false;

  expect(result).toEqual({ ok: true, data: { jwt: "secret", id: 7 } });
  expect(customEvent.mock.calls.map(([name]) => name)).toEqual([
    "rest_debug_params",
    "rest_debug_response",
    "rest_debug_data",
  ]);
  const text = JSON.stringify(customEvent.mock.calls);
  expect(text).toContain("page");
  expect(text).not.toContain("secret");
});
