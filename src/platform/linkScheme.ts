/** Schemes of links that run code inside the app. */
const SCRIPT_SCHEMES = new Set(["javascript", "data", "vbscript"]);

/** The scheme as a browser reads it, which ignores spaces, control characters and invisible characters. */
export function linkScheme(url: string): string {
  const visible = url.replace(/[\p{C}\p{Z}]/gu, "");
  return /^([a-z][a-z\d+.-]*):/i.exec(visible)?.[1]?.toLowerCase() ?? "";
}

export const isScriptLink = (url: string): boolean => SCRIPT_SCHEMES.has(linkScheme(url));

/** Throws for links that would run code inside the app, and for those without a scheme. */
export function assertOpenable(url: string): void {
  const scheme = linkScheme(url);
  if (scheme === "" || SCRIPT_SCHEMES.has(scheme)) throw new Error(`This kind of link is not opened: "${scheme}"`);
}
