import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import { families } from "./api";
import { checkHeaders, crossOriginHeaders } from "./commonHeaders";
import { createStand } from "./control";
import { findDocument } from "./data/documents";
import type { SendText } from "./data/logins";
import type { Call } from "./endpoint";
import { createFiles } from "./files";
import { createLive, LIVE_PATH } from "./live";
import { answerLiveCall, mayHear, receivePublication } from "./liveCalls";
import { readForm, type UploadedFile } from "./multipart";
import { originOf, withOrigin } from "./origin";
import { findPacking, isWorthPacking, PACKING_QUALITY, pack } from "./packing";
import { pages, player } from "./pages";
import { Refusal } from "./refusal";

const HOST = "127.0.0.1";
/** The page of the kit takes a component's properties from its address, up to those of a long list. */
const LONGEST_HEADERS = 1_000_000;
const PICTURES = "/pictures/";
const FILMS = "/embed/";
const UPLOADS = "/uploads/";
const HARMLESS = /^(image\/(?!svg)|video\/|application\/pdf$)/;

interface StandOptions {
  /** Folder of the built app. */
  folder: string;
  /** The first port to try; the next free one is taken. 0 takes any. */
  port: number;
  /** Whether answers are packed for those who unpack them: tests on a busy machine have better things to do. */
  isPacking?: boolean;
  /** Where the codes go with which phone numbers sign in. */
  sendText?: SendText;
}

/** For those who develop: there is no phone that gets a text message. */
export const printCode: SendText = (phone, code) => console.log(`The code for +${phone} is ${code}`);

/** Members without a value are left out or null, by turns: the product's servers do both, and mean the same. */
type Writer = (this: unknown, name: string, value: unknown) => unknown;
function leaveOut(): Writer {
  let isNull = false;
  return function (_name, value) {
    if ((value ?? null) !== null || Array.isArray(this)) return value;
    isNull = !isNull;
    return isNull ? null : undefined;
  };
}

async function sendJson(response: ServerResponse, status: number, body: unknown, origin = "", write?: Writer) {
  const plain = Buffer.from(withOrigin(JSON.stringify(body, write), origin));
  const packing = isWorthPacking(plain) ? findPacking(response.req) : undefined;
  const bytes = packing ? await pack(plain, packing, PACKING_QUALITY.forOneAnswer) : plain;
  if (packing) response.setHeader("Content-Encoding", packing);
  response.appendHeader("Vary", "Accept-Encoding");
  response.writeHead(status, {
    "Content-Type": "application/json; charset=utf-8",
    "Cache-Control": "no-store",
    "Content-Length": bytes.length,
  });
  response.end(bytes);
}

const sendRefusal = (response: ServerResponse, { status, code, data, details }: Refusal) =>
  sendJson(response, status, { data: { errors: [{ code, description: code, data }], ...details } });

function sendPage(response: ServerResponse, html = "") {
  response.writeHead(200, { "Content-Type": "text/html; charset=utf-8" });
  response.end(html);
}

/** A file that a user sent. It may hold anything, so only what can't run here is shown as what it says to be. */
function sendUpload(response: ServerResponse, file: UploadedFile | undefined) {
  if (!file) throw new Refusal(404, "NoUpload");
  response.writeHead(200, {
    "Content-Type": HARMLESS.test(file.type) ? file.type : "application/octet-stream",
    "X-Content-Type-Options": "nosniff",
  });
  response.end(file.bytes);
}

async function readBody(request: IncomingMessage): Promise<{ body: unknown; files: Call["files"] }> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) {
    chunks.push(chunk);
  }
  const bytes = Buffer.concat(chunks);
  const type = request.headers["content-type"] ?? "";
  if (type.startsWith("multipart/form-data")) {
    const { fields, files } = readForm(bytes, type);
    return { body: fields, files };
  }
  const content = bytes.toString("utf8");
  try {
    return { body: content ? JSON.parse(content) : {}, files: [] };
  } catch {
    return { body: content, files: [] };
  }
}

/** Starts the server on this machine's own address; resolves once it listens. */
export async function startStand({ folder, port, isPacking = true, sendText }: StandOptions) {
  const files = createFiles(folder);
  const pictures = createFiles("server/pictures", "public, max-age=86400");
  const live = createLive({
    admit: (token) => stand.getWorld().sessions.findAccount(token) !== undefined,
    async enter(name, body, { token }) {
      const headers = { authorization: `Bearer ${token}` };
      const { pause, cut, status } = stand.receive({ method: "LIVE", path: `/turbine/${name}`, headers, body });
      await pause;
      if (status !== undefined) throw new Refusal(status, "Refused");
      return !cut;
    },
    call: (name, params, client) => answerLiveCall(name, params, client, stand.getWorld()),
    mayHear: (channel, client) => mayHear(channel, client, stand.getWorld()),
    receive: (channel, data, client) => receivePublication(channel, data, client, stand.getWorld(), live.publish),
  });
  const stand = createStand(live, sendText);
  const unknownPaths = new Set<string>();

  async function answerCall(
    request: IncomingMessage,
    response: ServerResponse,
    url: URL,
    body: unknown,
    sent: Call["files"],
  ) {
    const handle = families[url.pathname];
    if (!handle) {
      if (!unknownPaths.has(url.pathname)) {
        unknownPaths.add(url.pathname);
        console.warn(`no endpoint ${request.method} ${url.pathname}`);
      }
      throw new Refusal(404, "UnknownMethod", url.pathname);
    }
    if (request.method !== (url.pathname.startsWith("/strapi/") ? "GET" : "POST"))
      throw new Refusal(405, "WrongMethod");
    const input = request.method === "GET" ? Object.fromEntries(url.searchParams) : body;
    checkHeaders(url.pathname, request.headers, input);
    const payload = await handle(input, {
      world: stand.getWorld(),
      token: request.headers.authorization?.replace(/^Bearer ?/, "") ?? "",
      origin: url.origin,
      files: sent,
    });
    await sendJson(response, 200, { data: { data: payload ?? [] } }, url.origin, leaveOut());
  }

  async function answer(request: IncomingMessage, response: ServerResponse) {
    if (!isPacking) delete request.headers["accept-encoding"];
    const url = new URL(request.url ?? "/", originOf(request.headers));
    const method = request.method ?? "GET";
    for (const [name, value] of Object.entries(crossOriginHeaders(request.headers.origin))) {
      response.setHeader(name, value);
    }
    if (method === "OPTIONS") {
      response.writeHead(204);
      response.end();
      return;
    }

    const { body, files: sent } = await readBody(request);
    if (url.pathname === "/_stand/events") {
      stand.appEvents.listen(response);
      return;
    }
    if (url.pathname.startsWith("/_stand/")) {
      await sendJson(response, 200, stand.control(method, url.pathname, body, url.origin));
      return;
    }

    const path = url.pathname + url.search;
    const { headers: given } = request;
    const { pause, cut, status, headers, body: replacement } = stand.receive({ method, path, headers: given, body });
    await pause;
    if (cut) {
      request.socket.destroy();
      return;
    }
    for (const [name, value] of Object.entries(headers)) response.setHeader(name, value);
    if (status !== undefined || replacement !== undefined) {
      const text = typeof replacement === "string" ? replacement : JSON.stringify(replacement ?? {});
      if (!response.hasHeader("Content-Type")) response.setHeader("Content-Type", "application/json; charset=utf-8");
      response.writeHead(status ?? 200);
      response.end(text);
      return;
    }

    const isRead = method === "GET" || method === "HEAD";
    if (!isRead || url.pathname.startsWith("/strapi/")) {
      await answerCall(request, response, url, body, sent);
    } else if (url.pathname.startsWith(PICTURES)) {
      await pictures.serve(request, response, url.pathname.slice(PICTURES.length));
    } else if (url.pathname.startsWith(UPLOADS)) {
      sendUpload(response, stand.getWorld().uploads.get(url.pathname.slice(UPLOADS.length)));
    } else if (Object.hasOwn(pages, url.pathname)) {
      sendPage(response, pages[url.pathname]);
    } else if (url.pathname.startsWith(FILMS)) {
      const car = stand
        .getWorld()
        .cars.find(({ uuid, videos }) => videos.length > 0 && uuid === url.pathname.slice(FILMS.length));
      if (!car) throw new Refusal(404, "NoFilm", url.pathname);
      sendPage(response, player(car.images.map(({ urls }) => urls.url_original)));
    } else if (/^\/(documents|site)\//.test(url.pathname)) {
      const document = findDocument(url.pathname, stand.getWorld().cars);
      if (document) {
        response.writeHead(200, { "Content-Type": "application/pdf" });
        response.end(document);
        return;
      }
      throw new Refusal(404, "NoPage", url.pathname);
    } else {
      await files.serve(request, response, url.pathname);
    }
  }

  const server = createServer({ maxHeaderSize: LONGEST_HEADERS }, (request, response) => {
    answer(request, response).catch((error: unknown) => {
      if (!(error instanceof Refusal)) console.error(`${request.method} ${request.url}:`, error);
      if (response.headersSent) response.destroy();
      else void sendRefusal(response, error instanceof Refusal ? error : new Refusal(500, "InternalError"));
    });
  });

  server.on("upgrade", async (request, socket, head) => {
    const path = request.url ?? "/";
    const { pause, cut, status } = stand.receive({ method: "GET", path, headers: request.headers, body: {} });
    await pause;
    if (cut || status !== undefined || !path.startsWith(LIVE_PATH)) {
      socket.end(cut ? undefined : `HTTP/1.1 ${status ?? 404} Refused\r\nConnection: close\r\n\r\n`);
      return;
    }
    live.accept(request, socket, head);
  });

  const taken = await listen(server, port);
  if (isPacking) void files.prepareScripts();

  return {
    address: `http://${HOST}:${taken}`,
    async close() {
      stand.appEvents.close();
      live.drop();
      live.close();
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}

async function listen(server: ReturnType<typeof createServer>, port: number): Promise<number> {
  try {
    await new Promise<void>((resolve, reject) => {
      server.once("error", reject);
      server.listen(port, HOST, () => {
        server.off("error", reject);
        resolve();
      });
    });
  } catch (error) {
    if (error instanceof Error && "code" in error && error.code === "EADDRINUSE") return listen(server, port + 1);
    throw error;
  }
  const address = server.address();
  return typeof address === "object" && address ? address.port : port;
}
