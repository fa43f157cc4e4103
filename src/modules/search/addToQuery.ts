import { fromDataToString } from "@/library/Utils/urls";

/** Adds parameters behind those that a link already has. */
export function addToQuery(link: string, parameters: object): string {
  const [address, ...query] = (link + fromDataToString(parameters)).split("?");
  return `${address}?${query.filter(Boolean).join("&")}`;
}
