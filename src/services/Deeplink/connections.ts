/** What links ask of services that stand above them. Start-up fills it in; until then nothing is asked. */
export interface DeeplinkConnections {
  customEvent(name: string, params: Record<string, unknown>): unknown;
}

export const connections: Partial<DeeplinkConnections> = {};
