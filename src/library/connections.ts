/**
 * What the lower layers need of services and features above them, which they can't import. Start-up fills it in; until
 * then the calls are skipped, so that each layer also runs alone.
 */
export interface Connections {
  /** Reports an event of the API, on which analytics stand. */
  customEvent(name: string, params: Record<string, unknown>): unknown;
  /** Opens what a link names. */
  onLinking(link: string): unknown;
  /** The app's own links. */
  links(): { OPEN_ADSUBMISSION: string };
  /** Offers the way to the app's page in the settings of the system. */
  onOpenSetting(question: { title: string; message: string }): unknown;
  /** Shows a text for a moment, over any screen. */
  showToast(text: string): unknown;
  /** The number on the app's icon. */
  setBadge(count: number): unknown;
}

export const connections: Partial<Connections> = {};
