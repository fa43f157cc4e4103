import { useEffect, useEffectEvent, useRef, useState } from "react";
import { EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { WebView } from "@/library/UI/WebView";
import { functionLast, safeCall } from "@/library/Utils/timing";
import { readUrl } from "@/platform/linkScheme";
import { useBackKey } from "@/platform/navigator/useBackKey";
import type { WebPageHandle } from "@/platform/WebPageView";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import { type BoundGroup, bind } from "@/store/bind";
import { slIsAuth } from "@/store/selectors/user";
import { webviewActions } from "./actions";
import { CookiesHandler } from "./CookiesHandler";
import { createAuthCookieListenerInjected, readSiteLogin } from "./loginWatch";
import { isMissingPage, type PageSignal, signalOf } from "./pageSignals";

interface WebviewProps extends BoundGroup<typeof webviewActions> {
  uri?: string;
  title?: string;
  isAuth: boolean;
}

/** A page draws a little more after it has loaded. */
const SETTLE_MS = 500;
/** iOS doesn't always tell that a load has ended. */
const LONGEST_LOAD_MS = 10_000;
const RELOAD_PAUSE_MS = 100;

/** A page of the web. Some addresses are signals to the app: pages go there to close themselves, or to tell of a payment. */
function Webview(props: WebviewProps) {
  const { uri = "", title, isAuth, onClose, onRefresh, onTryAuthByToken } = props;
  const styles = useStyles(createStyles);
  const colors = useThemeColors();
  const address = String(uri).trim();
  // Without one nothing would ever come; a browser would take it for a part of the app's own.
  const isAddress = readUrl(address) !== undefined;
  const page = useRef<WebPageHandle>(null);
  const [hasCookies, setHasCookies] = useState(false);
  const [isLoading, setLoading] = useState(isAddress);
  const [hasFailed, setFailed] = useState(!isAddress);
  const [{ url, canGoBack }, setPlace] = useState({ url: address, canGoBack: false });
  const lastTried = useRef(address);
  const settling = useTimer();
  const longestLoad = useTimer();

  const refresh = useEffectEvent(() => onRefresh());
  useEffect(() => {
    const handler = new CookiesHandler();
    void handler.setAuthCookies(
      () => refresh(),
      () => setHasCookies(true),
    );
    return () => handler.clearAuthCookies();
  }, []);
  useBackKey(() => {
    if (canGoBack) page.current?.goBack();
    else void onClose();
    return true;
  });

  const mayLoad = (wanted: string): boolean => {
    log("webview, onShouldStartLoadWithRequest", wanted);
    const triedPage = lastTried.current;
    lastTried.current = wanted;
    if (isMissingPage(wanted) && !isMissingPage(triedPage)) {
      Analytics.customEvent(EVENT_PERFOMANCE_TYPE.APP_INFO_DEBUG, { type: "redirectTo404", triedPage, isAuth });
    }
    const signal = signalOf(wanted);
    if (signal) void follow(signal, { url: wanted, uri: address, page: url }, props);
    return !signal;
  };
  const end = (isError: boolean) => {
    longestLoad.stop();
    settling.start(() => {
      setLoading(false);
      setFailed(isError);
    }, SETTLE_MS);
  };
  const reload = () => page.current?.reload();

  return (
    <Screen
      isList
      header={{
        leftItem: { icon: images.IC_ARROW_LEFT, onAction: () => void onClose() },
        centerItem: { text: title || hostOf(url) || hostOf(address) },
        rightItem: {
          icon: images.IC_RELOAD,
          iconStyle: styles.reload,
          "aria-label": "Обновить",
          onAction: () => safeCall("webview/reload", reload, RELOAD_PAUSE_MS),
        },
      }}
    >
      {hasCookies && isAddress ? (
        <WebView
          source={{ uri: address }}
          style={styles.page}
          reference={(attached) => {
            page.current = attached;
          }}
          setSupportMultipleWindows={false}
          allowsBackForwardNavigationGestures
          onShouldStartLoadWithRequest={({ url: wanted }) => mayLoad(wanted)}
          onNavigationStateChange={setPlace}
          onLoadStart={() => {
            log("webview, onLoadStart");
            settling.stop();
            setLoading(true);
            if (Platform.PlatformType.isIos) longestLoad.start(() => setLoading(false), LONGEST_LOAD_MS);
          }}
          onLoadEnd={({ nativeEvent }) => {
            log("webview, onLoadEnd");
            const isError = Boolean(nativeEvent.description || nativeEvent.code);
            end(isError);
            // By now it is known which page has come, whatever was asked for.
            const script = isError ? "" : createAuthCookieListenerInjected(nativeEvent.url);
            if (script) page.current?.injectJavaScript(script);
          }}
          onError={() => {
            log("webview, onError");
            settling.stop();
            longestLoad.stop();
            setLoading(false);
            setFailed(true);
          }}
          onMessage={({ nativeEvent }) => {
            const login = readSiteLogin(nativeEvent.data);
            if (login) void onTryAuthByToken({ url: nativeEvent.url, ...login });
          }}
        />
      ) : null}
      {hasFailed ? (
        <View style={styles.failure}>
          <Image source={images.IMG_ERROR} resizeMode="contain" style={styles.picture} />
          <Text i18n isTold style={styles.failureText}>
            Ошибка связи с сервером
          </Text>
          <Button simple text="Обновить" style={styles.again} onAction={reload} />
        </View>
      ) : null}
      {isLoading ? (
        <View style={styles.progress}>
          <ActivityIndicator horizontal animating color={colors.LOADING_COLOR_WEB} />
        </View>
      ) : null}
    </Screen>
  );
}

const hostOf = (address: string): string => readUrl(address)?.host ?? "";

interface Step {
  /** Where a page goes. */
  url: string;
  page: string;
  /** Where the web view began. */
  uri: string;
}

async function follow(signal: PageSignal, step: Step, actions: WebviewProps): Promise<void> {
  if (signal === "otherApp") {
    await actions.onOpenDeeplink({ url: step.url });
    return;
  }
  await actions.onClose();
  if (signal === "paid") await actions.onReportPaymentOk();
  if (signal === "insurancePaid") await actions.onOpenInsurePaymentSuccessModal();
  if (signal === "risks") functionLast("isRisks", () => void actions.onOpenRisksChat(step));
}

const createStyles = (({ color, macro, simple: { fontSize, indent, itemHeight } }) => ({
  reload: { width: 24, height: 24 },
  page: { flex: 1 },
  failure: {
    ...macro.absoluteFillObject,
    alignItems: "center",
    justifyContent: "center",
    gap: indent.s,
    backgroundColor: color.BACKGROUND,
  },
  picture: { width: 160, height: 160 },
  again: { minHeight: itemHeight.normal, justifyContent: "center", paddingHorizontal: indent.l },
  failureText: { fontSize: fontSize.m, color: color.TEXT },
  progress: { position: "absolute", top: 0, left: 0, right: 0, pointerEvents: "none" },
})) satisfies StyleFactory;

export const WebviewScreen = bind(
  (state) => ({ isAuth: slIsAuth(state) }),
  webviewActions,
  "webview",
)(BindComponent(Webview, { isBack: false }));

declare module "@/feature/screens" {
  interface Screens {
    webview: typeof WebviewScreen;
  }
}
