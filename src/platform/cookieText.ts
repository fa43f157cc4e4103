import type { CookieRecord } from "./types";

/**
 * How a page writes the cookie, or deletes it when the value is empty. undefined when a part of it would be read as an
 * attribute of its own.
 */
export function cookieText({ name, value, domain = "" }: CookieRecord, isSecure: boolean): string | undefined {
  if (/[;\s]/.test(name + value + domain)) return undefined;
  const attributes = [domain && `domain=${domain}`, isSecure && "secure", !value && "max-age=0"].filter(Boolean);
  return [`${name}=${value}`, "path=/", "samesite=lax", ...attributes].join("; ");
}
