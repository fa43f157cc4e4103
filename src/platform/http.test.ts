/** @jest-environment node */
import { createServer, type IncomingMessage, type Server } from "node:http";
import { Platform } from "react-native";
import { http } from "./http";

const received: { headers: IncomingMessage["headers"]; body: string }[] = [];
let server: Server;
let origin: string;

beforeAll(async () => {
  server = createServer(async (request, response) => {
    let body = "";
    for await (const chunk of request) body += chunk;
    received.push({ headers: request.headers, body });
    response.writeHead(request.url === "/refused" ? 403 : 200, { "x-request-id": "r1" });
    // The answer of "/stuck" begins and never ends.
    if (request.url === "/stuck") response.write("{");
    else response.end('{"data":1}');
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const address = server.address();
  if (typeof address === "object") origin = `http://127.0.0.1:${address?.port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});
beforeEach(() => {
  received.length = 0;
});

it("sends the headers that can travel and hands back the answer whatever its status", async () => {
  const answer = await http.plain(`${origin}/refused`, { headers: { "X-App": "rn-vlora", "X-Name": "Вера" } });
  expect(answer).toMatchObject({ ok: false, status: 403 });
  expect(answer.headers.get("X-Request-Id")).toBe("r1");
  expect(await answer.json()).toEqual({ data: 1 });
  expect(received[0].headers).toMatchObject({ "x-app": "rn-vlora" });
  expect(received[0].headers).not.toHaveProperty("x-name");
});

it("writes a form with its files and its own boundary", async () => {
  await http.plain(`${origin}/media/uploadFile`, {
    method: "POST",
    headers: { "Content-Type": "multipart/form-data" },
    body: { type: "formData", file: { uri: "data:text/plain,content", type: "image/png", name: "car.png", size: 7 } },
  });
  const [{ headers, body }] = received;
  const boundary = headers["content-type"]?.match(/^multipart\/form-data; boundary=(.+)$/)?.[1];
  expect(body.split(`--${boundary}`)).toHaveLength(4);
  expect(body).toMatch(/name="type"\r\n\r\nformData\r\n/);
  expect(body).toMatch(/name="file"; filename="car.png"\r\nContent-Type: image\/png\r\n\r\ncontent\r\n/);
});

it("gives an empty pinned POST an empty record as its body", async () => {
  await http.pinned(origin, { method: "POST", headers: {} });
  expect(received[0].body).toBe("{}");
});

it.each([
  ["android", "fetch failed: javax.net.ssl.SSLHandshakeException: Pin verification failed", "CertificateError"],
  ["android", "fetch failed: javax.net.ssl.SSLException: Read error: ssl=0x7b: Connection reset by peer", "TypeError"],
  ["android", "SSL handshake aborted: ssl=0x7b: I/O error during system call", "TypeError"],
  ["ios", "fetch failed: Произошла ошибка SSL, установить безопасное соединение нельзя.", "CertificateError"],
  ["ios", "fetch failed: Сертификат этого сервера недействителен.", "CertificateError"],
  ["ios", "fetch failed: Вероятно, соединение с интернетом прервано.", "TypeError"],
] as const)("tells an unsafe connection from a broken one on %s: %s", async (system, text, name) => {
  jest.replaceProperty(Platform, "OS", system);
  jest.spyOn(globalThis, "fetch").mockRejectedValue(new TypeError(text));
  await expect(http.pinned(origin, { headers: {} })).rejects.toMatchObject({ name });
  jest.restoreAllMocks();
});

describe("an exchange that doesn't end", () => {
  it("is cancelled by its caller, also in the middle of the answer", async () => {
    const controller = new AbortController();
    const answer = http.pinned(`${origin}/stuck`, { headers: {}, signal: controller.signal, timeoutInterval: 5000 });
    setTimeout(() => controller.abort(), 50);
    await expect(answer).rejects.toMatchObject({ name: "AbortError" });
    await expect(http.plain(origin, { headers: {}, signal: controller.signal })).rejects.toMatchObject({
      name: "AbortError",
    });
    expect(received).toHaveLength(1);
  });

  it("is cancelled also where the system then hands out what has come", async () => {
    const controller = new AbortController();
    const text = async () => {
      controller.abort();
      return '{"da';
    };
    jest.spyOn(globalThis, "fetch").mockResolvedValue(Object.assign(new Response(), { text }));
    const answer = http.plain(origin, { headers: {}, signal: controller.signal });
    await expect(answer).rejects.toMatchObject({ name: "AbortError" });
    jest.restoreAllMocks();
  });

  it("runs into its time limit, which is no cancellation", async () => {
    await expect(http.pinned(`${origin}/stuck`, { headers: {}, timeoutInterval: 50 })).rejects.toMatchObject({
      name: "TimeoutError",
    });
  });
});
