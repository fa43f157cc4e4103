import type { Family } from "../endpoint";
import { catalog, geo } from "./catalog";
import { chat } from "./chat";
import { clickstream } from "./clickstream";
import { searcher } from "./searcher";
import { strapi } from "./strapi";

/** Every endpoint of the server. Each family has a file of its own and joins here. */
export const families: Family = {
  ...catalog,
  ...chat,
  ...clickstream,
  ...geo,
  ...searcher,
  ...strapi,
};
