/** Vendors' event services. On a device without the vendor's kit nothing is available and nothing is sent. */
export interface AppMetrica {
  readonly isAvailable: boolean;
  /** The timeout in seconds. */
  activate(options: { apiKey: string; sessionTimeout: number }): void;
  reportEvent(name: string, params: Record<string, string>): void;
}
export interface FirebaseAnalytics {
  readonly isAvailable: boolean;
  logEvent(name: string, params: Record<string, string>): void;
  logScreenView(screen: { screen_class: string; screen_name: string }): void;
  setUserId(id: string): Promise<void>;
  setUserProperties(properties: Record<string, string>): Promise<void>;
}
