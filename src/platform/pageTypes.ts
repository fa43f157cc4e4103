import type { ReactElement } from "react";
import type { ViewProps } from "react-native";

export interface PageState {
  url: string;
  title: string;
  loading: boolean;
  canGoBack: boolean;
  canGoForward: boolean;
}
export interface PageEvent<T = unknown> {
  nativeEvent: PageState & T;
}

/** What a screen can ask of the page that it shows. */
export interface PageHandle {
  goBack(): void;
  reload(): void;
  stopLoading(): void;
  postMessage(message: string): void;
  injectJavaScript(script: string): void;
}

export interface PageProps extends ViewProps {
  source: { uri: string };
  /** Origins that may be loaded, with "*" for any text: "https://*". */
  originWhitelist?: string[];
  reference?(page: PageHandle | null): void;
  /** Keeps nothing of the visit. */
  incognito?: boolean;
  setSupportMultipleWindows?: boolean;
  allowsBackForwardNavigationGestures?: boolean;
  startInLoadingState?: boolean;
  renderLoading?(): ReactElement;
  /** Runs in the page once it has loaded; the page answers through `ReactNativeWebView.postMessage`. */
  injectedJavaScript?: string;
  onMessage?(event: PageEvent<{ data: string }>): void;
  onLoadStart?(event: PageEvent): void;
  onLoadEnd?(event: PageEvent): void;
  onError?(event: PageEvent<{ description: string }>): void;
  onNavigationStateChange?(state: PageState): void;
  /** A page that it answers false for is not loaded. */
  onShouldStartLoadWithRequest?(request: { url: string }): boolean;
}
