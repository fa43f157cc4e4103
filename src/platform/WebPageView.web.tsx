import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { isAllowedOrigin } from "./linkScheme";
import type { WebPageHandle, WebPageProps, WebPageState } from "./WebPageView";

/** What a page may do. It may not put another page in the place of the whole app, nor may a window that it opens. */
const RIGHTS = ["scripts", "same-origin", "forms", "modals", "popups", "downloads"].map((right) => `allow-${right}`);

/** The window of the <iframe>; undefined for pages of another origin, which scripts have no access to. */
function windowOf(iframe: HTMLIFrameElement | null): Window | undefined {
  try {
    const inner = iframe?.contentWindow;
    return inner?.document ? inner : undefined;
  } catch {
    return undefined;
  }
}

/** Messages, injected scripts and titles work only for web pages of the app's own origin. */
export function WebPageView({
  source: { uri },
  originWhitelist = ["http://*", "https://*"],
  reference,
  startInLoadingState,
  renderLoading,
  injectedJavaScript,
  onMessage,
  onLoadStart,
  onLoadEnd,
  onError,
  onNavigationStateChange,
  onShouldStartLoadWithRequest,
  style,
  incognito: _incognito,
  setSupportMultipleWindows: _windows,
  allowsBackForwardNavigationGestures: _gestures,
  ...rest
}: WebPageProps) {
  const iframe = useRef<HTMLIFrameElement>(null);
  const visited = useRef<string[]>([]);
  const [isLoading, setLoading] = useState(true);
  const canLoad =
    isAllowedOrigin(uri, originWhitelist, window.location.href) &&
    onShouldStartLoadWithRequest?.({ url: uri }) !== false;

  const stateOf = (loading: boolean): WebPageState => ({
    url: visited.current.at(-1) ?? uri,
    title: windowOf(iframe.current)?.document.title ?? "",
    loading,
    canGoBack: visited.current.length > 1,
    canGoForward: false,
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: reports each address once, however often the callbacks change
  useEffect(() => {
    visited.current = [];
    setLoading(canLoad);
    if (canLoad) onLoadStart?.({ nativeEvent: stateOf(true) });
    else onError?.({ nativeEvent: { ...stateOf(false), description: "This address is not allowed" } });
  }, [uri, canLoad]);

  useEffect(() => {
    if (!onMessage) return;
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (source !== iframe.current?.contentWindow) return;
      const text = typeof data === "string" ? data : JSON.stringify(data);
      onMessage({ nativeEvent: { ...stateOf(false), url: origin, data: text } });
    };
    window.addEventListener("message", receive);
    return () => window.removeEventListener("message", receive);
  });

  const run = (script: string) => {
    const target = windowOf(iframe.current)?.document;
    const element = target?.createElement("script");
    if (!target || !element) return;
    element.textContent = script;
    target.head.append(element);
    element.remove();
  };
  const handle: WebPageHandle = {
    goBack() {
      visited.current.pop();
      const last = visited.current.pop();
      if (last && iframe.current) iframe.current.src = last;
    },
    reload() {
      if (iframe.current) iframe.current.src = visited.current.pop() ?? uri;
    },
    stopLoading: () => windowOf(iframe.current)?.stop(),
    postMessage: (message) =>
      iframe.current?.contentWindow?.postMessage(message, new URL(uri, window.location.href).origin),
    injectJavaScript: run,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the handle uses nothing but the <iframe>
  useEffect(() => {
    reference?.(handle);
    return () => reference?.(null);
  }, []);

  const loaded = () => {
    visited.current.push(windowOf(iframe.current)?.location.href ?? uri);
    run("window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, location.origin) }");
    if (injectedJavaScript) run(injectedJavaScript);
    setLoading(false);
    const state = stateOf(false);
    onNavigationStateChange?.(state);
    onLoadEnd?.({ nativeEvent: state });
  };

  return (
    <View {...rest} style={[styles.box, style]}>
      {canLoad && <iframe ref={iframe} title={uri} src={uri} sandbox={RIGHTS.join(" ")} style={FILL} onLoad={loaded} />}
      {isLoading && startInLoadingState && renderLoading && <View style={styles.loading}>{renderLoading()}</View>}
    </View>
  );
}

const FILL = { flex: 1, width: "100%", border: 0 };

const styles = StyleSheet.create({
  box: { flex: 1, overflow: "hidden" },
  loading: { position: "absolute", inset: 0 },
});
