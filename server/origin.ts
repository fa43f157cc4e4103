import type { IncomingHttpHeaders } from "node:http";

/** Where users find the product, and those who work with it. */
export const hosts = {
  page: "velora.example",
  api: "api.velora.example",
  files: "files.velora.example",
  payment: "pay.velora.example",
  bank: "kavo.example",
  identity: "id.kavo.example",
};
const API = `https://${hosts.api}`;

const OWNERS: Record<string, string> = {
  pictures: hosts.files,
  uploads: hosts.files,
  documents: hosts.files,
  payment: hosts.payment,
  sms: hosts.bank,
};

/** The address by which the caller reached the server, also through a proxy that speaks TLS. */
export const originOf = (headers: IncomingHttpHeaders): string =>
  `${headers["x-forwarded-proto"] ?? "http"}://${headers.host ?? "127.0.0.1"}`;

/**
 * Data names its own addresses without a host. Answers name the one by which the caller reached the server, or, for users
 * of the product, that of the owner.
 */
export const withOrigin = (json: string, origin: string): string =>
  json.replace(/"(?=\/(pictures|uploads|documents|payment|sms|site)\/)/g, (quote, place) => {
    const owner = origin === API && OWNERS[place];
    return quote + (owner ? `https://${owner}` : origin);
  });

/** The address of the app's page, for a caller who has reached the server at this one. */
export const pageFor = (origin: string): string => (origin === API ? `https://${hosts.page}` : origin);

/** The identity service sends users back to these addresses of the app, and to no other. */
export const returnsTo = (page: string): string[] =>
  [page, `velora://${hosts.page}`, `vlora://${hosts.page}`].map((app) => `${app}/auth`);
