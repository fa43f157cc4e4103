import { createHash } from "node:crypto";

/** Puts into the built page what it may load and run. It has scripts of its own. */
export function withPolicy(page: string): string {
  const digests = [...page.matchAll(/<script>([\s\S]*?)<\/script>/g)].map(
    ([, script]) => ` 'sha256-${createHash("sha256").update(script).digest("base64")}'`,
  );
  const policy = [
    "default-src 'self'",
    `script-src 'self'${digests.join("")}`,
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' https: data: blob:",
    "media-src 'self' https: blob:",
    "connect-src 'self' https: wss: data: blob:",
    // A page in the app may name a phone number: it would give way to an error at the press.
    "frame-src 'self' https: blob: tel: mailto:",
    "object-src 'none'",
    "base-uri 'none'",
  ].join("; ");
  return page.replace("<title>", `<meta http-equiv="Content-Security-Policy" content="${policy}"><title>`);
}
