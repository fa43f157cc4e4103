import type { Link } from "@/feature";
import type { Action } from "@/store/types";

/** Opens the cars that a link of the web site shows. The page of one car stands at once, before any code has come. */
export const onInitDeeplink: Action<Link> = (link, func) =>
  link.infoUrl.url.includes("cars/all/")
    ? func.infocar.onInitDeeplink(link, func)
    : func.listcar.onOpenSearchLink(link, func);
