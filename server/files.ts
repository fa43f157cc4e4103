import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, normalize, sep } from "node:path";
import { findPacking, isWorthPacking, PACKING_QUALITY, type Packing, pack } from "./packing";

const TYPES: Record<string, string> = {
  ".css": "text/css; charset=utf-8",
  ".gif": "image/gif",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".jpg": "image/jpeg",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".map": "application/json; charset=utf-8",
  ".mp4": "video/mp4",
  ".otf": "font/otf",
  ".png": "image/png",
  ".svg": "image/svg+xml; charset=utf-8",
  ".ttf": "font/ttf",
  ".txt": "text/plain; charset=utf-8",
  ".wasm": "application/wasm",
  ".webp": "image/webp",
  ".woff": "font/woff",
  ".woff2": "font/woff2",
};

// These are small already.
const PACKED = new Set([".gif", ".jpg", ".mp4", ".png", ".webp", ".woff", ".woff2"]);

// A file whose name carries the digest of its content never changes.
const HASHED = /[-.][0-9a-f]{16,}[.@]/;

interface Content {
  version: string;
  type: string;
  plain: Buffer;
  isPackable: boolean;
  /** What was asked for so far. */
  packed: Partial<Record<Packing, Promise<Buffer>>>;
}

async function prepare(path: string, version: string): Promise<Content> {
  const extension = extname(path);
  const plain = await readFile(path);
  const type = TYPES[extension] ?? "application/octet-stream";
  return { version, type, plain, isPackable: !PACKED.has(extension) && isWorthPacking(plain), packed: {} };
}

function packOnce({ isPackable, plain, packed }: Content, packing: Packing): Promise<Buffer> | undefined {
  if (isPackable) packed[packing] ??= pack(plain, packing, PACKING_QUALITY.forMany);
  return packed[packing];
}

/**
 * Serves a folder; each file is read and packed once, and again after it has changed. `caching` says for how long
 * clients keep files whose name doesn't change with their content.
 */
export function createFiles(folder: string, caching = "no-cache") {
  const prepared = new Map<string, { version: string; content: Promise<Content> }>();

  async function load(path: string): Promise<Content | undefined> {
    const found = await stat(path).catch(() => undefined);
    if (!found?.isFile()) return undefined;
    const version = `${found.size.toString(36)}-${found.mtimeMs.toString(36)}`;
    const known = prepared.get(path);
    if (known?.version === version) return known.content;
    const content = prepare(path, version);
    prepared.set(path, { version, content });
    return content;
  }

  /** "" for what can't name a file in the folder. */
  function locate(pathname: string): string {
    try {
      const path = normalize(join(folder, decodeURIComponent(pathname)));
      return path.startsWith(normalize(folder) + sep) ? path : "";
    } catch {
      return "";
    }
  }

  return {
    /** Packs the scripts that the app's page names before the first visitor asks for them. */
    async prepareScripts() {
      const page = await load(join(folder, "index.html"));
      const scripts = page?.plain.toString().matchAll(/<script src="([^"]+)"/g) ?? [];
      for (const [, name = ""] of scripts) {
        const script = await load(locate(name));
        if (script) await packOnce(script, "br");
      }
    },

    /** Answers with the file of the path, or with the app's page for every other address. */
    async serve(request: IncomingMessage, response: ServerResponse, pathname: string) {
      const own = await load(locate(pathname));
      const content = own ?? (extname(pathname) === "" ? await load(join(folder, "index.html")) : undefined);
      if (!content) {
        response.writeHead(404, { "Content-Type": TYPES[".txt"] });
        response.end(`There is no ${pathname} in ${folder}\n`);
        return;
      }

      const tag = `"${content.version}"`;
      response.setHeader(
        "Cache-Control",
        own && HASHED.test(pathname) ? "public, max-age=31536000, immutable" : caching,
      );
      response.setHeader("ETag", tag);
      response.appendHeader("Vary", "Accept-Encoding");
      if (request.headers["if-none-match"] === tag) {
        response.writeHead(304);
        response.end();
        return;
      }

      const packing = findPacking(request);
      const packed = packing && (await packOnce(content, packing));
      const body = packed ?? content.plain;
      if (packed) response.setHeader("Content-Encoding", packing);
      response.writeHead(200, { "Content-Type": content.type, "Content-Length": body.length });
      response.end(request.method === "HEAD" ? undefined : body);
    },
  };
}
