/** What the file service asks of services that stand above it. Start-up fills it in; until then nothing is asked. */
export interface FileConnections {
  /** Offers the way to the app's page in the settings of the system. */
  onOpenSetting(question: { title: string; message: string }): unknown;
}

export const connections: Partial<FileConnections> = {};
