/** The toolkit draws an anchor for it, which browsers focus and read as a link. The press has to prevent its default. */
export const linkRole = (address: string) => ({ href: address });
