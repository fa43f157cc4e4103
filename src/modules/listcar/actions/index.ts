import { type Link, sends } from "../../later";
import { LISTCAR_INIT_DEEPLINK } from "../types";

export const listcarActions = {
  onInitDeeplink: sends<Link>(LISTCAR_INIT_DEEPLINK, () => ({ filter: {} })),
};
