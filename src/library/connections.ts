/**
 * What the lower layers need of services and features above them, which they can't import. Start-up fills it in; until
 * then the calls are skipped, so that each layer also runs alone.
 */
export interface Connections {
  customEvent(name: string, params?: Record<string, unknown>, options?: { addProviders?: "ziraderiror"[] }): unknown;
  trackScreenView(screen: string, options: { addProviders: "ziraderiror"[] }): unknown;
  /** Opens what a link names. */
  onLinking(link: string): unknown;
  /** The app's own links. */
  links(): { OPEN_ADSUBMISSION: string };
  /** Offers the way to the app's page in the settings of the system. */
  onOpenSetting(question: { title: string; message: string }): unknown;
  /** The number on the app's icon. */
  setBadge(count: number): unknown;
  /** What of a chat message is shown. */
  parseObjectMsg(body: unknown, type: string): object | Promise<object>;
}

export const connections: Partial<Connections> = {};
