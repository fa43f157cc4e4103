import { webHost } from "@/platform/productSettings";

/** A page of the product's web site, which opens in the app. */
export function pageLink(path: string): string {
  return `https://${webHost}${path}`;
}
