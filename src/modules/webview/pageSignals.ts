import { linkScheme } from "@/platform/linkScheme";
import { productSettings, webHost } from "@/platform/productSettings";
import { Config } from "@/services/Config";
import { restBehind } from "@/services/Deeplink";

/** What a page tells the app by going to an address. */
export type PageSignal = "otherApp" | "paid" | "close" | "risks" | "insurancePaid";

/** Links of the bank: its app opens them. */
const BANK_SCHEMES = ["zorodezuvezozo", "android-app"];
const RISKS = ["/insurance/risks", "/servisy-dlya-vladelcev-avto-ot-velora/risks"].map(
  (path) => `${webHost}${path}?consultation`,
);

/** Whether a pattern ends where a name in the path does: "/pay/failed" lies under "/pay", "/payFailed" doesn't. */
const isWhole = (pattern: string, rest: string): boolean => pattern.endsWith("/") || /^(\/|$)/.test(rest);

/** Only the page itself counts: its query may name any other address, as the one to return to after a payment. */
const leadsTo = (url: string, patterns: string | readonly string[] = []): boolean =>
  [patterns].flat().some((pattern) => {
    if (pattern.includes("?")) return restBehind(url, pattern) !== undefined;
    const rest = restBehind(url.replace(/[?#].*/s, ""), pattern);
    return rest !== undefined && isWhole(pattern, rest);
  });

export const isMissingPage = (url: string): boolean => leadsTo(url, `${Config.config.other.clientDomain}/404`);

export function signalOf(url: string): PageSignal | undefined {
  const { urlYandexPaySuccessV2, urlCloseModalWebV2, urlInsurePaymentSuccessV2 } = Config.config.deeplink.linking;
  const sandbox = `${productSettings.paymentSandboxHost}/payments/external/success-sandbox`;
  if (BANK_SCHEMES.includes(linkScheme(url))) return "otherApp";
  if (leadsTo(url, urlYandexPaySuccessV2) || leadsTo(url, sandbox)) return "paid";
  if (leadsTo(url, urlCloseModalWebV2)) return "close";
  if (leadsTo(url, RISKS)) return "risks";
  return leadsTo(url, urlInsurePaymentSuccessV2) ? "insurancePaid" : undefined;
}
