import { type ReactElement, use, useRef, useState } from "react";
import { Platform, StyleSheet, type ViewProps } from "react-native";
import { WebView } from "react-native-webview";
import { AboveKeyboard } from "./AboveKeyboard";
import { KeyboardRoomMade } from "./keyboardRoom";
import { isAllowedOrigin } from "./linkScheme";
import { links } from "./links";
import { webViewTexts } from "./webViewTexts";

export interface WebPageState {
  url: string;
  title: string;
  loading: boolean;
  canGoBack: boolean;
  canGoForward: boolean;
}
interface WebPageEvent<T = unknown> {
  nativeEvent: WebPageState & T;
}

/** What a screen can do with the web page that it shows. */
export interface WebPageHandle {
  goBack(): void;
  reload(): void;
  stopLoading(): void;
  postMessage(message: string): void;
  injectJavaScript(script: string): void;
}

export interface WebPageProps extends ViewProps {
  source: { uri: string };
  /** Origins that may be loaded; "*" stands for any text: "https://*". */
  originWhitelist?: string[];
  reference?(webPage: WebPageHandle | null): void;
  /** Stores no cookies, cache or history. */
  incognito?: boolean;
  setSupportMultipleWindows?: boolean;
  allowsBackForwardNavigationGestures?: boolean;
  startInLoadingState?: boolean;
  renderLoading?(): ReactElement;
  /** Runs in the web page once it has loaded; the web page answers through `ReactNativeWebView.postMessage`. */
  injectedJavaScript?: string;
  /**
   * Here `url` tells who sent the message: the address or the origin of the document, in whatever frame it is. Only by
   * it may a message be trusted.
   */
  onMessage?(event: WebPageEvent<{ data: string }>): void;
  onLoadStart?(event: WebPageEvent): void;
  /** Also at the end of a load that has failed, on phones with its error. */
  onLoadEnd?(event: WebPageEvent<{ code?: number; description?: string }>): void;
  onError?(event: WebPageEvent<{ description: string }>): void;
  onNavigationStateChange?(state: WebPageState): void;
  /** Return false to keep the address from loading. Asked for links of any kind. */
  onShouldStartLoadWithRequest?(request: { url: string }): boolean;
}

/** Documents that a page writes itself, such as the start of a frame. */
const isWritten = (url: string) => /^about:(?:blank|srcdoc)/.test(url);

/**
 * Fields that take nothing but a new photo. On Android they would open nothing until the user has allowed the app his
 * camera, which the library never asks for, and no other file could be chosen on the page either.
 */
const TAKE_ANY_FILE = `document.addEventListener("click", function (event) {
  if (event.target.type === "file") event.target.removeAttribute("capture");
}, true);`;

/**
 * A web page inside the app. All of them share one store of cookies, to which the app adds those of the login. On iOS the
 * library could also copy the cookies of the app's requests there, but with them it would bring back what was deleted.
 */
export function WebPageView({
  reference,
  originWhitelist = ["http://*", "https://*"],
  onLoadStart,
  onShouldStartLoadWithRequest,
  ...rest
}: WebPageProps) {
  const page = useRef<WebPageHandle>(null);
  const [life, setLife] = useState(0);
  const isRoomMade = use(KeyboardRoomMade);
  const view = (
    <WebView
      key={life}
      thirdPartyCookiesEnabled
      // A page of a shop asks its server before it opens the one to pay on: by then no press counts any more.
      javaScriptCanOpenWindowsAutomatically
      injectedJavaScriptBeforeContentLoaded={Platform.OS === "ios" ? undefined : TAKE_ANY_FILE}
      {...webViewTexts}
      {...rest}
      ref={(attached) => {
        page.current = attached;
        reference?.(attached);
      }}
      // Android also reports the addresses that a loaded page gives itself, at each step of a form: loads without an end.
      onLoadStart={(event) => {
        if (Platform.OS === "ios" || event.nativeEvent.loading) onLoadStart?.(event);
      }}
      // Short of memory, a phone ends what draws the page, as while its user looks for a code in another app. It would
      // stay white. Android's view is of no more use then.
      onContentProcessDidTerminate={() => page.current?.reload()}
      onRenderProcessGone={() => setLife((count) => count + 1)}
      // The library hands every address that isn't in its own list to the system, whatever kind of link it is.
      originWhitelist={["*"]}
      onShouldStartLoadWithRequest={(request) => {
        if (onShouldStartLoadWithRequest?.(request) === false) return false;
        if (isWritten(request.url) || isAllowedOrigin(request.url, originWhitelist)) return true;
        links.open(request.url).catch(() => undefined);
        return false;
      }}
    />
  );
  if (Platform.OS === "ios" || isRoomMade) return view;
  // Many Androids have a web view that the keyboard covers with the field in which one types.
  return <AboveKeyboard style={styles.page}>{view}</AboveKeyboard>;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
