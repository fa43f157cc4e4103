import { productSettings } from "@/platform/productSettings";
import { webHost } from "@/platform/webHost";
import type { LinkingTable } from "./types";

/** Outside production, links of the development stands open the app just as those of the product's web site do. */
export function makeLinking(table: LinkingTable, isProduction: boolean): LinkingTable {
  if (isProduction) return table;
  const withCopy = (pattern: string) =>
    typeof pattern === "string" && pattern.startsWith(webHost)
      ? [pattern, `.${productSettings.developmentDomain}${pattern.slice(webHost.length)}`]
      : [pattern];
  return Object.fromEntries(
    Object.entries(table).map(([key, patterns]) => {
      const list = typeof patterns === "string" ? [patterns] : patterns;
      return [key, Array.isArray(list) ? list.flatMap(withCopy) : []];
    }),
  );
}
