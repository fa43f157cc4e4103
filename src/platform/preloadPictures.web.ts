/** Loads pictures before a view asks for them. */
export function preloadPictures(addresses: string[]): void {
  for (const address of addresses) new Image().src = address;
}
