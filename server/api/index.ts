import type { Family } from "../endpoint";
import { chat } from "./chat";

/** Every endpoint of the server. A family has a file of its own and is added here. */
export const families: Family = {
  ...chat,
};
