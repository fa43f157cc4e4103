import { useRef, useState } from "react";
import { log } from "@/library/log";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Button } from "@/library/UI/Button";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { WebView } from "@/library/UI/WebView";
import type { WebPageHandle } from "@/platform/WebPageView";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { type BoundGroup, bind } from "@/store/bind";
import { carBuybackActions } from "./actions";

/** A page draws a little more after it has loaded. */
const SETTLE_MS = 500;
/** iOS doesn't always tell that a load has ended. */
const LONGEST_LOAD_MS = 10_000;

/** The form in which a user offers his car to the product. It is a page of the site that knows nothing of the app. */
function CarBuyback({ onClose }: BoundGroup<typeof carBuybackActions>) {
  const styles = useStyles(createStyles);
  const { LOADING_COLOR_WEB } = useThemeColors();
  const uri = Config.config.deeplink.link.carBuybackForm;
  const [state, setState] = useState<"loading" | "loaded" | "failed">(uri ? "loading" : "failed");
  const page = useRef<WebPageHandle>(null);
  const settling = useTimer();
  const longestLoad = useTimer();
  const isLoading = state === "loading";

  const begin = () => {
    log("carBuyback onLoadStart");
    settling.stop();
    setState("loading");
    if (Platform.PlatformType.isIos) longestLoad.start(() => setState("failed"), LONGEST_LOAD_MS);
  };
  const end = (isError: boolean) => {
    log("carBuyback onLoadEnd");
    longestLoad.stop();
    settling.start(() => setState(isError ? "failed" : "loaded"), SETTLE_MS);
  };
  const fail = () => {
    log("carBuyback onError");
    longestLoad.stop();
    settling.stop();
    setState("failed");
  };
  const reload = () => page.current?.reload();
  const stop = () => {
    page.current?.stopLoading();
    // Not every system tells that a load was stopped.
    fail();
  };

  return (
    <Screen
      isList
      title="Выкуп авто"
      onBack={() => void onClose()}
      header={{
        rightItem: isLoading
          ? { icon: images.IC_CLOSE, iconStyle: styles.stop, "aria-label": "Остановить загрузку", onAction: stop }
          : { icon: images.IC_RELOAD, iconStyle: styles.reload, "aria-label": "Обновить", onAction: reload },
      }}
    >
      {uri ? (
        <WebView
          source={{ uri }}
          style={styles.page}
          reference={(attached) => {
            page.current = attached;
          }}
          setSupportMultipleWindows={false}
          onLoadStart={begin}
          onLoadEnd={({ nativeEvent }) => end(Boolean(nativeEvent.description || nativeEvent.code))}
          onError={fail}
        />
      ) : null}
      {state === "failed" ? (
        <View style={[styles.cover, styles.failure]}>
          <Text i18n isTold style={styles.text}>
            Ошибка связи с сервером
          </Text>
          <Button simple text="Обновить" style={styles.again} onAction={reload} />
        </View>
      ) : null}
      {isLoading ? (
        <View style={styles.cover}>
          <ActivityIndicator horizontal animating color={LOADING_COLOR_WEB} />
        </View>
      ) : null}
    </Screen>
  );
}

const createStyles = (({ color, macro, simple: { fontSize, indent, itemHeight } }) => ({
  stop: { width: 16, height: 16 },
  reload: { width: 24, height: 24 },
  page: { flex: 1 },
  cover: { ...macro.absoluteFillObject, backgroundColor: color.BACKGROUND_CONTRAST },
  failure: { alignItems: "center", justifyContent: "center", gap: indent.s },
  text: { fontSize: fontSize.m, color: color.TEXT },
  again: { minHeight: itemHeight.normal, justifyContent: "center", paddingHorizontal: indent.l },
})) satisfies StyleFactory;

export const CarBuybackScreen = bind(() => ({}), carBuybackActions, "carBuyback")(BindComponent(CarBuyback));
