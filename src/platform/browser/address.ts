import { isProduction } from "../productSettings";

// Some tests run without a page.
const { search = "", origin = "" }: Partial<Location> = globalThis.location ?? {};
const query = new URLSearchParams(isProduction ? "" : search);

/**
 * What developers and tests ask for in the address: a system, a build, a push message. Read once, so that it stays the
 * same whatever happens to the address. In production it means nothing: anyone can send a user a link, and the system
 * and the build decide which server gets his tokens.
 */
export const asked = (name: string): string | null => query.get(name);

/** The stand-in server, which stands in for outside services as well. Production has none. */
export const standAddress = isProduction ? "" : process.env.EXPO_PUBLIC_STAND || origin;
