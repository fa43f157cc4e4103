import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { addressOf, placeOf } from "./browser/site";
import { isAllowedOrigin } from "./linkScheme";
import { links } from "./links";
import type { WebPageHandle, WebPageProps, WebPageState } from "./WebPageView";

/** What a page may do. It may not put another page in the place of the whole app, nor may a window that it opens. */
const RIGHTS = ["scripts", "same-origin", "forms", "modals", "popups", "downloads"].map((right) => `allow-${right}`);
/** An answer that takes longer comes from a host that is there. */
const ANSWER_MS = 3000;
const ANY_PAGE = ["http://*", "https://*"];

/** The window of the <iframe>; undefined for pages of another origin, which scripts have no access to. */
function windowOf(iframe: HTMLIFrameElement | null): Window | undefined {
  try {
    const inner = iframe?.contentWindow;
    return inner?.document ? inner : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Browsers don't say whether a page has come that scripts have no access to: they show an error page in its place. Only its
 * host is asked, since some pages, as those of a payment, open once.
 */
async function isReachable(address: string): Promise<boolean> {
  const signal = AbortSignal.timeout(ANSWER_MS);
  try {
    await fetch(new URL("/", placeOf(address)), { method: "HEAD", mode: "no-cors", credentials: "omit", signal });
    return true;
  } catch {
    return signal.aborted;
  }
}

/**
 * Messages, injected scripts, titles and the way through a page's links work only for web pages of the app's own origin.
 */
export function WebPageView(props: WebPageProps) {
  const {
    source: { uri },
    originWhitelist = ANY_PAGE,
    reference,
    startInLoadingState,
    renderLoading,
    injectedJavaScript: _script,
    onMessage,
    onLoadStart: _loadStart,
    onLoadEnd: _loadEnd,
    onError: _error,
    onNavigationStateChange: _state,
    onShouldStartLoadWithRequest: _request,
    style,
    incognito: _incognito,
    setSupportMultipleWindows: _windows,
    allowsBackForwardNavigationGestures: _gestures,
    ...rest
  } = props;
  const iframe = useRef<HTMLIFrameElement>(null);
  /** The pages that one can go back to, and the present one. */
  const visited = useRef<string[]>([]);
  /** The page that is on its way. */
  const next = useRef<string>(undefined);
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  const [isLoading, setLoading] = useState(true);
  const [opened, setOpened] = useState<string>();

  const stateOf = (loading: boolean): WebPageState => ({
    url: visited.current.at(-1) ?? uri,
    title: windowOf(iframe.current)?.document.title ?? "",
    loading,
    canGoBack: visited.current.length > 1,
    canGoForward: false,
  });
  const fail = (description: string) => {
    setLoading(false);
    latest.current.onError?.({ nativeEvent: { ...stateOf(false), description } });
  };
  const isAllowed = (url: string) => isAllowedOrigin(url, originWhitelist, window.location.href);
  /** Asks whether a page may be loaded, and tells that it will be. */
  const begin = (url: string): boolean => {
    if (latest.current.onShouldStartLoadWithRequest?.({ url }) === false) return false;
    // A phone number or a mail address on the page, for example.
    if (!isAllowed(url)) {
      links.open(url).catch(() => undefined);
      return false;
    }
    next.current = url;
    latest.current.onLoadStart?.({ nativeEvent: { ...stateOf(true), url } });
    return true;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: each address is opened once, however often the rest changes
  useEffect(() => {
    visited.current = [];
    const isOpened = isAllowed(uri) && begin(uri);
    setLoading(isOpened);
    setOpened(isOpened ? uri : undefined);
    if (!isAllowed(uri)) fail("This address is not allowed");
  }, [uri]);

  const lookAfterNext = useEffectEvent(async () => {
    const url = next.current;
    if (url === undefined || (await isReachable(url)) || next.current !== url) return;
    next.current = undefined;
    fail("There is no answer from this address");
  });
  // Safari and Firefox don't tell of a page that fails to come.
  useEffect(() => {
    const timer = setInterval(() => void lookAfterNext(), ANSWER_MS);
    return () => clearInterval(timer);
  }, []);

  useEffect(() => {
    if (!onMessage) return;
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (source !== iframe.current?.contentWindow) return;
      const inner = origin === window.location.origin ? windowOf(iframe.current) : undefined;
      const text = typeof data === "string" ? data : JSON.stringify(data);
      const url = inner ? addressOf(inner.location.href) : origin;
      onMessage({ nativeEvent: { ...stateOf(false), url, data: text } });
    };
    window.addEventListener("message", receive);
    return () => window.removeEventListener("message", receive);
  });

  /** Leaves no step in the browser's history, which belongs to the app: its back button would stop at each of them. */
  const go = (url: string) => iframe.current?.contentWindow?.location.replace(placeOf(url));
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
      if (visited.current.length < 2) return;
      visited.current.pop();
      go(visited.current.at(-1) ?? uri);
    },
    reload: () => {
      const url = visited.current.at(-1) ?? uri;
      if (begin(url)) go(url);
    },
    stopLoading: () => windowOf(iframe.current)?.stop(),
    postMessage: (message) =>
      iframe.current?.contentWindow?.postMessage(message, new URL(placeOf(uri), window.location.href).origin),
    injectJavaScript: run,
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the handle uses nothing but the <iframe>
  useEffect(() => {
    reference?.(handle);
    return () => reference?.(null);
  }, []);

  /** Follows the links of a page as a phone does: each address is asked for, and all load in the same view. */
  const followLinks = (inner: Window) => {
    if (latest.current.setSupportMultipleWindows === false) {
      for (const link of inner.document.querySelectorAll("[target=_blank]")) link.removeAttribute("target");
    }
    // Not every browser has it yet.
    const navigation: Navigation | undefined = inner.navigation;
    navigation?.addEventListener("navigate", (event) => {
      const { destination, navigationType, formData, downloadRequest } = event;
      const url = addressOf(destination.url);
      if (destination.sameDocument || downloadRequest !== null || url === next.current) return;
      if (!begin(url)) event.preventDefault();
      if (event.defaultPrevented || navigationType !== "push" || formData || !event.cancelable) return;
      event.preventDefault();
      inner.location.replace(destination.url);
    });
  };

  const loaded = async () => {
    const inner = windowOf(iframe.current);
    const expected = next.current;
    const url = inner ? addressOf(inner.location.href) : (expected ?? stateOf(false).url);
    if (url === "about:blank") return;
    // A server may have led elsewhere.
    if (inner && expected !== undefined && url !== new URL(expected, inner.location.href).href && !begin(url)) {
      inner.location.replace("about:blank");
      return;
    }
    next.current = undefined;
    if (visited.current.at(-1) !== url) visited.current.push(url);
    if (inner) {
      followLinks(inner);
      run("window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, location.origin) }");
      if (latest.current.injectedJavaScript) run(latest.current.injectedJavaScript);
    } else if (!(await isReachable(url))) {
      if (next.current === undefined) fail("There is no answer from this address");
      return;
    }
    setLoading(false);
    const state = stateOf(false);
    latest.current.onNavigationStateChange?.(state);
    latest.current.onLoadEnd?.({ nativeEvent: state });
  };

  return (
    <View {...rest} style={[styles.box, style]}>
      {opened === uri && (
        <iframe
          ref={iframe}
          title={uri}
          src={placeOf(uri)}
          sandbox={RIGHTS.join(" ")}
          style={FILL}
          onLoad={() => void loaded()}
        />
      )}
      {isLoading && startInLoadingState && renderLoading && <View style={styles.loading}>{renderLoading()}</View>}
    </View>
  );
}

const FILL = { flex: 1, width: "100%", border: 0 };

const styles = StyleSheet.create({
  box: { flex: 1, overflow: "hidden" },
  loading: { position: "absolute", inset: 0 },
});
