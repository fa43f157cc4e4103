import type { IncomingHttpHeaders } from "node:http";

/** The address by which the caller reached the server. */
export const originOf = (headers: IncomingHttpHeaders) =>
  `${headers["x-forwarded-proto"] ?? "http"}://${headers.host ?? "127.0.0.1"}`;

// Behind a proxy the server may also be hosted as the product's are: called as `api.` and the host of the app's page. Then
// other hosts beside that one have the rest.

const HOSTS: Record<string, string> = {
  pictures: "files",
  uploads: "files",
  "site/documents": "files",
  "site/payment": "pay",
  "site/credit_request": "bank",
};

/** Data names its own addresses without a host; answers name the one where the caller finds them. */
export const withOrigin = (json: string, origin: string): string =>
  json.replace(
    /"(?=\/(pictures|uploads|site\/\w+)\/)/g,
    (quote, part) => quote + origin.replace("//api.", `//${HOSTS[part]}.`),
  );

/** Where the app's page is, for a caller who has reached the server at this address. */
export const pageBeside = (origin: string): string => origin.replace(/\/\/(api|files)\./, "//");
