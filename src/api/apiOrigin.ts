import { Config } from "@/services/Config";

/** Read at every call, so that a switch of the servers counts at once. */
export const apiOrigin = (): string => {
  const { scheme, host } = Config.config.url;
  return `${scheme}://${host}`;
};
