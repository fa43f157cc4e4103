import { createHash } from "node:crypto";
import { readFile } from "node:fs/promises";
import { join } from "node:path";

/** What the built web app may load and run, as the header Content-Security-Policy. Its page has a script of its own. */
export async function readPolicy(folder: string): Promise<string> {
  const page = await readFile(join(folder, "index.html"), "utf8");
  const digests = [...page.matchAll(/<script>([\s\S]*?)<\/script>/g)].map(
    ([, script]) => ` 'sha256-${createHash("sha256").update(script).digest("base64")}'`,
  );
  return [
    "default-src 'self'",
    `script-src 'self'${digests.join("")}`,
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' https: data: blob:",
    "media-src 'self' https: blob:",
    "connect-src 'self' https: wss: data: blob:",
    "frame-src 'self' https: blob:",
    "object-src 'none'",
    "base-uri 'none'",
    // In a large window the page holds itself.
    "frame-ancestors 'self'",
  ].join("; ");
}
