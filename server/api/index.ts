import type { Family } from "../endpoint";
import { auth } from "./auth";
import { autohistory } from "./autohistory";
import { carfeedback } from "./carfeedback";
import { catalog, feedloader, geo } from "./catalog";
import { chat } from "./chat";
import { clickstream } from "./clickstream";
import { credits } from "./credits";
import { drafts } from "./drafts";
import { favorites } from "./favorites";
import { media } from "./media";
import { news } from "./news";
import { searcher } from "./searcher";
import { services } from "./services";
import { strapi } from "./strapi";
import { subscriber } from "./subscriber";
import { users } from "./users";

/** Every endpoint of the server. Each family has a file of its own and joins here. */
export const families: Family = {
  ...auth,
  ...autohistory,
  ...carfeedback,
  ...catalog,
  ...chat,
  ...clickstream,
  ...credits,
  ...drafts,
  ...favorites,
  ...feedloader,
  ...geo,
  ...media,
  ...news,
  ...searcher,
  ...services,
  ...strapi,
  ...subscriber,
  ...users,
};
