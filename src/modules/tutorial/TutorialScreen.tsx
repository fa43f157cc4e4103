import { useEffect, useEffectEvent, useState } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { I } from "@/library/I";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { navigator } from "@/platform/navigator";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { type BoundProps, bind } from "@/store/bind";
import { tutorialActions } from "./actions";
import { Background } from "./Background";

interface TutorialProps extends BoundProps<Record<never, never>, typeof tutorialActions> {
  mod?: string;
  /** The screen with the tabs that it points at. */
  currentScreen?: string;
}

const SLIDE_MS = 360;
const hidden = { transform: [{ translateY: 600 }] };
const inPlace = { transform: [{ translateY: 0 }] };
const appear = { frames: { "0%": hidden, "100%": inPlace }, duration: SLIDE_MS };
const leave = { of: ["transform"], duration: SLIDE_MS } as const;

/** Tells new users where they can sell a car: the tab for it shows through a gap in the panel. */
function AdTutorial({ currentScreen, onClose, onStartAd }: TutorialProps) {
  const styles = useStyles(createStyles);
  const { bottom } = useSafeAreaInsets();
  const [isOpen, setOpen] = useState(true);
  const gone = useTimer();
  // A link or a push message may take the user elsewhere: there the panel would only cover what he came for.
  const giveWay = useEffectEvent(() => void onClose());
  useEffect(() => {
    const look = () => {
      if (Navigation.getScreenBehind() !== currentScreen) giveWay();
    };
    look();
    const end = navigator.on("componentDidDisappear", look);
    return () => {
      end();
      giveWay();
    };
  }, [currentScreen]);
  const closeFor = (next: () => unknown) => () => {
    setOpen(false);
    gone.start(next, SLIDE_MS);
  };
  const tryIt = closeFor(onStartAd);
  return (
    <View style={styles.screen}>
      <MotionView
        style={[styles.panel, { paddingBottom: TAB_ROOM + bottom }, isOpen ? inPlace : hidden]}
        run={appear}
        transition={leave}
      >
        <Background inset={bottom || (Platform.PlatformType.isAndroid ? 6 : 0)} />
        <View style={styles.buttons}>
          <Button aria-label={I.text("Закрыть")} hitSlop={8} style={styles.close} onAction={closeFor(onClose)}>
            <Image source={images.IC_CLOSE_BOLD} resizeMode="contain" color="white" style={styles.cross} />
          </Button>
          <Button around text="Попробовать" style={styles.try} textStyle={styles.tryText} onAction={tryIt} />
        </View>
        <Text heading={1} style={styles.title}>
          {I.text(`Продажа авто в ${Platform.appName}`)}
        </Text>
        <Text i18n style={styles.text}>
          Мы проведем за вас переговоры с покупателем и поможем с оформлением всех документов.
        </Text>
        <Button aria-label={I.text("Продать")} style={[styles.tab, { bottom }]} onAction={tryIt} />
      </MotionView>
    </View>
  );
}

const Tutorial = (props: TutorialProps) => (props.mod === "ad" ? <AdTutorial {...props} /> : null);

const TAB = 80;
/** The hole over the tab, with some room above it. */
const TAB_ROOM = 44 + TAB / 2;

const createStyles = (({ simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  screen: { flex: 1, justifyContent: "flex-end", overflow: "hidden" },
  panel: {
    minHeight: 276,
    padding: indent.l,
    borderTopLeftRadius: borderRadius.l,
    borderTopRightRadius: borderRadius.l,
    overflow: "hidden",
  },
  buttons: { flexDirection: "row", justifyContent: "space-between", alignItems: "center" },
  close: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(0, 0, 0, 0.25)",
  },
  cross: { width: 12, height: 12 },
  try: {
    width: 112,
    height: 36,
    minHeight: 36,
    paddingHorizontal: 0,
    borderWidth: 2 * border.normal,
    borderColor: "white",
    borderRadius: borderRadius.normal,
  },
  tryText: { fontSize: fontSize.s, fontWeight: fontWeight.semibold, color: "white" },
  title: {
    marginTop: indent.l,
    textAlign: "center",
    fontSize: fontSize.big,
    fontWeight: fontWeight.semibold,
    color: "white",
  },
  text: { marginTop: indent.s, textAlign: "center", lineHeight: lineHeight.m, color: "rgba(255, 255, 255, 0.8)" },
  tab: { position: "absolute", alignSelf: "center", width: TAB, height: TAB },
})) satisfies StyleFactory;

export const TutorialScreen = bind(() => ({}), tutorialActions, "tutorial")(BindComponent(Tutorial, { isBack: false }));

declare module "@/feature/screens" {
  interface Screens {
    tutorial: typeof TutorialScreen;
  }
}
