/** The parts of an address; throws when the text is none. */
export function parseURL(text: string) {
  const { protocol, host, hash, hostname, href, origin, password, pathname, port, search, searchParams, username } =
    new URL(text);
  return {
    protocol: protocol.replaceAll(":", ""),
    host,
    hash,
    hostname,
    href,
    origin,
    password,
    pathname,
    port,
    search,
    searchParams,
    username,
  };
}

/** Favourites first, then those with a safe connection, then by name. */
export const sortStands =
  (favorites: readonly string[]) =>
  (a: string, b: string): number => {
    const byRank = (isFirst: (stand: string) => boolean) => Number(isFirst(b)) - Number(isFirst(a));
    const byName = Number(a > b) - Number(a < b);
    return byRank((stand) => favorites.includes(stand)) || byRank((stand) => stand.includes("https")) || byName;
  };
