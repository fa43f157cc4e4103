import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { useWindowDimensions, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { useBarBelow } from "@/library/UI/useBottomInset";
import { CounterPager } from "@/platform/CounterPager";
import type { ScreenInstance } from "@/platform/navigator/types";
import { type BoundProps, bind } from "@/store/bind";
import { useAppStore } from "@/store/useAppStore";
import { onboardingActions } from "./actions";
import { Buttons, roomBelow } from "./components/Buttons";
import { Dots } from "./components/Dots";
import { Pictures, picturesStyle } from "./components/Pictures";
import { SlideText } from "./components/SlideText";
import { slides } from "./slides";

interface OnboardingProps extends BoundProps<object, typeof onboardingActions> {
  ref?: Ref<Partial<ScreenInstance>>;
}

/** Between the buttons and the system's bar, in points. */
const LEAST_GAP = 12;

/** So near to its place a slide stands still. */
const NEAR = 10;

/** Tells a new user in a few slides what the app does for him. The texts go one way and the pictures the other. */
function Onboarding({ ref, ...actions }: OnboardingProps) {
  const { onClose, onListenAnalyticsStep, onListeneerSafeArea, onOpenWeb } = actions;
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const pager = useRef<{ goTo(offset: number): void }>(null);
  const [index, setIndex] = useState(0);
  const [isResting, setResting] = useState(true);
  const inset = useRef(0);
  const store = useAppStore();
  const bar = useBarBelow();
  useImperativeHandle(ref, () => ({ componentDidAppear: () => void onListenAnalyticsStep({ step: 0 }) }));

  // The start waits for the end of the introduction, also when a link or a push message takes the user elsewhere.
  const leave = useEffectEvent(() => {
    if (store.getState().app.isShowOnboarding) void onClose();
  });
  useEffect(() => () => leave(), []);

  const follow = (x: number) => {
    const next = Math.floor(x / width + 0.5);
    setResting(Math.abs(x - next * width) < NEAR);
    if (next === index) return;
    setIndex(next);
    void onListenAnalyticsStep({ step: next });
  };
  return (
    <View style={styles.screen}>
      <View style={[styles.slides, { marginBottom: Math.max(0, bar + LEAST_GAP - roomBelow()) }]}>
        <CounterPager
          ref={pager}
          counter={<Pictures width={width} />}
          counterStyle={picturesStyle(width)}
          onScrollTo={follow}
        >
          {slides.map((slide, place) => (
            <SlideText
              key={slide.id}
              {...slide}
              isShown={isResting && place === index}
              onOpenLink={(uri) => void onOpenWeb({ uri })}
            />
          ))}
        </CounterPager>
        <Dots count={slides.length} index={index} />
        <Buttons
          isLast={index === slides.length - 1}
          onNext={() => pager.current?.goTo((index + 1) * width)}
          onClose={() => void onClose()}
        />
      </View>
      <SafeAreaView
        edges={["bottom"]}
        style={styles.inset}
        onLayout={({ nativeEvent: { layout } }) => {
          if (layout.height <= inset.current) return;
          inset.current = layout.height;
          void onListeneerSafeArea(layout);
        }}
      />
    </View>
  );
}

const createStyles = (({ color }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST, overflow: "hidden" },
  slides: { flex: 1 },
  inset: { position: "absolute", bottom: 0, left: 0, right: 0, pointerEvents: "none" },
})) satisfies StyleFactory;

export const OnboardingScreen = bind(
  () => ({}),
  onboardingActions,
  "onboarding",
)(BindComponent(Onboarding, { isBack: false }));
