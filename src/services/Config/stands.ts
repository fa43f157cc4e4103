import { productSettings, webHost } from "@/platform/productSettings";
import type { ConfigShape } from "./types";

export type Stand = "prod" | "preprod" | "dev";
type Configured = { readonly config: Pick<ConfigShape, "url" | "dev" | "other"> };

/** The scheme and the host with its port. A text that is no address has neither, and so belongs to no stand. */
function split(address: string): { protocol: string; host: string } {
  try {
    return new URL(address);
  } catch {
    return { protocol: "", host: "" };
  }
}

const isUnder = (host: string, domain: string): boolean => domain !== "" && host.endsWith(`.${domain}`);

export function getStandTypeByApiEndpoint(origin: string, { config }: Configured): Stand | undefined {
  const { protocol, host } = split(origin);
  const { prod, vlora } = config.dev.standUrls;
  if (protocol === "http:" && host.startsWith("api.") && isUnder(host, productSettings.developmentDomain)) return "dev";
  if (protocol === "https:" && host.endsWith(`-api.${webHost}`)) return "preprod";
  return host && [prod, vlora].includes(`${protocol}//${host}`) ? "prod" : undefined;
}

/** Pages of a stand may see the session's tokens: a host counts only by whole labels, never by the end of its text. */
export function getStandTypeByWebClientUrl(url: string, { config }: Configured): Stand | undefined {
  const { protocol, host } = split(url);
  const { clientDomain } = config.other;
  if (protocol === "http:" && isUnder(host, productSettings.developmentDomain)) return "dev";
  if (protocol !== "https:") return undefined;
  if (host.startsWith("client.") && isUnder(host, webHost)) return "preprod";
  return host === clientDomain || isUnder(host, clientDomain) ? "prod" : undefined;
}

/** Whether a page belongs to the stand that the app talks to. */
export function appStandMatchesWebClientStand(url: string, service: Configured): boolean {
  const stand = getStandTypeByWebClientUrl(url, service);
  const { scheme, host } = service.config.url;
  return stand !== undefined && stand === getStandTypeByApiEndpoint(`${scheme}://${host}`, service);
}
