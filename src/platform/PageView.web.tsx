import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { PageHandle, PageProps, PageState } from "./pageTypes";

const isAllowed = (url: string, origins: string[]): boolean => {
  if (!URL.canParse(url, window.location.href)) return false;
  const { origin } = new URL(url, window.location.href);
  return origins.some((allowed) => {
    const pattern = allowed.split("*").map((part) => part.replace(/[.+?^${}()|[\]\\]/g, "\\$&"));
    return new RegExp(`^${pattern.join(".*")}$`).test(origin);
  });
};

/** The window of the frame, if the browser lets this page look into it: another host's stays closed. */
function openWindow(frame: HTMLIFrameElement | null): Window | undefined {
  try {
    const page = frame?.contentWindow;
    return page?.document ? page : undefined;
  } catch {
    return undefined;
  }
}

/** A web page inside the app. Scripts reach only pages of the app's own host. */
export function PageView({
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
}: PageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const visited = useRef<string[]>([]);
  const [isLoading, setLoading] = useState(true);
  const canLoad = isAllowed(uri, originWhitelist) && onShouldStartLoadWithRequest?.({ url: uri }) !== false;

  const stateOf = (loading: boolean): PageState => ({
    url: visited.current.at(-1) ?? uri,
    title: openWindow(frame.current)?.document.title ?? "",
    loading,
    canGoBack: visited.current.length > 1,
    canGoForward: false,
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: one start for each address, whatever the callbacks are
  useEffect(() => {
    visited.current = [];
    setLoading(canLoad);
    if (canLoad) onLoadStart?.({ nativeEvent: stateOf(true) });
    else onError?.({ nativeEvent: { ...stateOf(false), description: "This address is not allowed" } });
  }, [uri, canLoad]);

  useEffect(() => {
    if (!onMessage) return;
    const receive = ({ source, data }: MessageEvent) => {
      if (source !== frame.current?.contentWindow) return;
      onMessage({ nativeEvent: { ...stateOf(false), data: typeof data === "string" ? data : JSON.stringify(data) } });
    };
    window.addEventListener("message", receive);
    return () => window.removeEventListener("message", receive);
  });

  const run = (script: string) => {
    const page = openWindow(frame.current)?.document;
    const element = page?.createElement("script");
    if (!page || !element) return;
    element.textContent = script;
    page.head.append(element);
    element.remove();
  };
  const handle: PageHandle = {
    goBack() {
      visited.current.pop();
      const last = visited.current.pop();
      if (last && frame.current) frame.current.src = last;
    },
    reload() {
      if (frame.current) frame.current.src = visited.current.pop() ?? uri;
    },
    stopLoading: () => openWindow(frame.current)?.stop(),
    postMessage: (message) =>
      frame.current?.contentWindow?.postMessage(message, new URL(uri, window.location.href).origin),
    injectJavaScript: run,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: what the handle does depends on the frame alone
  useEffect(() => {
    reference?.(handle);
    return () => reference?.(null);
  }, []);

  const loaded = () => {
    visited.current.push(openWindow(frame.current)?.location.href ?? uri);
    run("window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, location.origin) }");
    if (injectedJavaScript) run(injectedJavaScript);
    setLoading(false);
    const state = stateOf(false);
    onNavigationStateChange?.(state);
    onLoadEnd?.({ nativeEvent: state });
  };

  return (
    <View {...rest} style={[styles.frame, style]}>
      {canLoad && <iframe ref={frame} title={uri} src={uri} style={PAGE} onLoad={loaded} />}
      {isLoading && startInLoadingState && renderLoading && <View style={styles.loading}>{renderLoading()}</View>}
    </View>
  );
}

const PAGE = { flex: 1, width: "100%", border: 0 };

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: "hidden" },
  loading: { position: "absolute", inset: 0 },
});
