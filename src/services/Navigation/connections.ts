/** What navigation asks of services that stand above it. Start-up fills it in; until then nothing is asked. */
export interface NavigationConnections {
  trackScreenView(screen: string, options: { addProviders: "ziraderiror"[] }): void;
  onLinking(link: string): unknown;
  links(): { OPEN_ADSUBMISSION: string };
  setBadge(count: number): unknown;
}

export const connections: Partial<NavigationConnections> = {};
