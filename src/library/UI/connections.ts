/** What the kit asks of services. Start-up fills it in; until then nothing is asked, so that a component runs alone. */
export interface KitConnections {
  customEvent(name: string, params?: Record<string, unknown>, options?: { addProviders?: "ziraderiror"[] }): void;
  /** Opens what a link in a text names. */
  onLinking(link: string): unknown;
}

export const connections: Partial<KitConnections> = {};
