import { SafeAreaView } from "react-native-safe-area-context";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { ErrorBubble } from "@/library/UI/ErrorBubble";
import { Image } from "@/library/UI/Image";
import { ProgressBar } from "@/library/UI/ProgressBar";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { forceupdateActions } from "./actions";
import {
  slInAppDownloadingApp,
  slInAppDownloadingError,
  slInAppDownloadProgress,
  slInAppInstalling,
  slSkipUpdate,
} from "./selectors";

const select = (state: RootState) => ({
  isSkip: slSkipUpdate(state),
  downloadProgress: slInAppDownloadProgress(state),
  isDownloading: slInAppDownloadingApp(state),
  isDownloadError: slInAppDownloadingError(state),
  isInstalling: slInAppInstalling(state),
});

type ForceupdateProps = BoundProps<ReturnType<typeof select>, typeof forceupdateActions>;

function Phase({ isShow, progress, text }: { isShow: boolean; progress: number; text: string }) {
  const styles = useStyles(createStyles);
  return (
    <View late isShow={isShow} style={styles.phase}>
      <ProgressBar progressPercent={progress} aria-label={text} />
      <Text i18n isTold style={styles.caption}>
        {text}
      </Text>
    </View>
  );
}

function Forceupdate(props: ForceupdateProps) {
  const { isSkip, downloadProgress, isDownloading, isDownloadError, isInstalling, onUpdateApp, onSkipUpdate } = props;
  const styles = useStyles(createStyles);
  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.upper}>
        <Image source={images.IMG_FORCE_UPDATE} resizeMode="contain" style={styles.picture} />
        <Phase isShow={isDownloading} progress={downloadProgress} text="Загружаем обновления" />
        <Phase isShow={isInstalling} progress={downloadProgress} text="Установка" />
      </View>
      <View late isShow={!isDownloading && !isInstalling} style={styles.lower}>
        <Text i18n heading={1} style={styles.title}>
          Мы улучшили приложение
        </Text>
        <Text i18n adjustsFontSizeToFit numberOfLines={5} style={styles.caption}>
          Новая версия еще более стабильная, в ней представлены новые функции и улучшена производительность
        </Text>
        <View style={styles.buttons}>
          <Button main text="Обновить приложение" onAction={() => void onUpdateApp()} />
          <View style={styles.skipRow}>
            {isSkip ? (
              <Button simple style={styles.skip} text="Не сейчас" onAction={() => void onSkipUpdate()} />
            ) : null}
          </View>
        </View>
      </View>
      <View late isShow={isDownloadError} style={styles.error}>
        <ErrorBubble text="Не удалось установить обновление" />
      </View>
    </SafeAreaView>
  );
}

const PICTURE_WIDTH = 224;
/** The middle of the picture's part of the screen is this far above the progress. */
const PHASE_TOP = 152;

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  upper: { flex: 1, alignItems: "center", justifyContent: "center" },
  picture: { width: PICTURE_WIDTH, height: 240 },
  phase: {
    position: "absolute",
    top: "50%",
    width: PICTURE_WIDTH,
    marginTop: PHASE_TOP,
    gap: indent.m,
  },
  lower: { paddingHorizontal: indent.l, paddingBottom: indent.s },
  title: {
    marginBottom: indent.m,
    fontSize: fontSize.xl,
    lineHeight: lineHeight.xl,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TEXT,
  },
  caption: {
    fontSize: fontSize.m,
    lineHeight: lineHeight.l,
    textAlign: "center",
    color: color.SECONDARY_TEXT,
  },
  buttons: { marginTop: indent.xxl, gap: indent.s },
  skipRow: { height: itemHeight.normal },
  skip: { flex: 1, alignItems: "center", justifyContent: "center" },
  error: { position: "absolute", top: 0, left: 0, right: 0 },
})) satisfies StyleFactory;

export const ForceupdateScreen = bind(
  select,
  forceupdateActions,
  "forceupdate",
)(BindComponent(Forceupdate, { isBack: false }));
