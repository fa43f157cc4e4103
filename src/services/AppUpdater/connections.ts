/** What the updater asks of services that stand above it. Start-up fills it in; until then nothing is asked. */
export interface AppUpdaterConnections {
  customEvent(name: string, params: { type: string }): unknown;
  onLinking(link: string): unknown;
}

export const connections: Partial<AppUpdaterConnections> = {};
