/** Other apps, and the system, know the app by these. */
export const OWN_SCHEMES = ["velora", "vlora"] as const;

const OPENABLE: readonly string[] = ["https", "http", "tel", "mailto", ...OWN_SCHEMES];

/** Schemes of links that run code inside the app. */
const SCRIPT_SCHEMES = new Set(["javascript", "data", "vbscript"]);

/** The scheme as a browser reads it, which ignores spaces, control characters and invisible characters. */
export function linkScheme(url: string): string {
  const visible = url.replace(/[\p{C}\p{Z}]/gu, "");
  return /^([a-z][a-z\d+.-]*):/i.exec(visible)?.[1]?.toLowerCase() ?? "";
}

export const isWeb = (url: string): boolean => /^https?$/.test(linkScheme(url));

/** People write " velora.example/offers", too. */
export const toWebLink = (link: string): string =>
  link.trim().replace(/^(?=[\p{L}\d-]+(\.[\p{L}\d-]+)+(:\d+)?([/?#]|$))/u, "https://");

export const isScriptLink = (url: string): boolean => SCRIPT_SCHEMES.has(linkScheme(url));

/**
 * Throws for links that the system must not get: links come from anywhere, and those to files, to other apps' insides
 * ("intent:") or to code do more than open something.
 */
export function assertOpenable(url: string): void {
  const scheme = linkScheme(url);
  if (!OPENABLE.includes(scheme)) throw new Error(`This kind of link is not opened: "${scheme}"`);
}

/** undefined for a text that is no address. */
export function readUrl(text: string, base?: string): URL | undefined {
  try {
    return new URL(text, base);
  } catch {
    return undefined;
  }
}

/** Whether a web page may be loaded. In the list of origins "*" stands for any text: "https://*". */
export function isAllowedOrigin(url: string, origins: readonly string[], base?: string): boolean {
  const origin = readUrl(url, base)?.origin ?? "";
  return origins.some((allowed) => {
    const pattern = allowed.split("*").map((part) => part.replace(/[.+?^${}()|[\]\\]/g, "\\$&"));
    return new RegExp(`^${pattern.join(".*")}$`).test(origin);
  });
}
