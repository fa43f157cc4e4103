import type { Family } from "../endpoint";
import { auth } from "./auth";
import { cars } from "./cars";
import { catalog, feedloader, geo } from "./catalog";
import { chat } from "./chat";
import { clickstream } from "./clickstream";
import { content } from "./content";
import { credits } from "./credits";
import { drafts } from "./drafts";
import { media } from "./media";
import { payments } from "./payments";
import { searcher } from "./searcher";
import { users } from "./users";

/** Every endpoint of the server. They lie in files of the same names as in `src/api/families`. */
export const families: Family = {
  ...auth,
  ...cars,
  ...catalog,
  ...chat,
  ...clickstream,
  ...content,
  ...credits,
  ...drafts,
  ...feedloader,
  ...geo,
  ...media,
  ...payments,
  ...searcher,
  ...users,
};
