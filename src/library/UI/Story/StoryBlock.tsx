import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from "react";
import { useWindowDimensions } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { listenForKeys } from "@/platform/accessibility";
import { appState } from "@/platform/appState";
import { MotionView } from "@/platform/MotionView";
import { Platform } from "@/services/Platform";
import { AdsTag, type Advertisement } from "../AdsTag";
import { Button } from "../Button";
import { Image } from "../Image";
import { LinearGradient } from "../LinearGradient";
import { Text } from "../Text";
import { View } from "../View";
import { ProgressBar } from "./ProgressBar";

/** The portal in which iOS draws advertisers' notes. Its host has to be placed above the viewer. */
export const STORY_PORTAL_NAME = "storyPortal";

/** One slide of a story. */
export interface StoryItem {
  id?: string | number;
  uri?: string | null;
  title?: string | null;
  description?: string | null;
  /** What the button opens; without it there is no button. */
  urlDetailInfo?: string | null;
  btnText?: string | null;
  btnTarget?: string | null;
  analytics_event?: string | null;
  advertisement?: Advertisement | null;
}

export interface StoryRecord {
  id: string | number;
  alias?: string;
  /** Missing until loaded. */
  items?: readonly StoryItem[];
  /** They could not be loaded. */
  hasFailed?: boolean;
}

/** What a story's button opens. */
export interface StoryTarget {
  uri: string;
  btnTarget?: string | null;
  btnText?: string | null;
  analyticsEvent?: string | null;
  alias?: string;
}

interface StoryBlockProps {
  story: StoryRecord;
  /** Offset of the page in the row. */
  left: number;
  isFocus: boolean;
  isSwipe: boolean;
  /** The user goes forward from the last slide, or back from the first. */
  onLeave(step: 1 | -1): void;
  onClose(): void;
  /** Asks for the slides once more. */
  onRetry?(): void;
  onNextSlide?(step: { number: number; alias?: string }): void;
  onOpenWeb?(target: StoryTarget): void;
}

/** A longer touch only pauses the slide. */
const TAP_MS = 180;
/** A page that slides away resets only once it is out of sight. */
const LEAVE_MS = 500;
/** Keeps the white icons at the top visible on bright pictures. */
const SHADE = ["rgba(0, 0, 0, 0)", "rgba(0, 0, 0, 0.35)"];
const NO_SLIDES: readonly StoryItem[] = [];
const FIRST = { imgIndex: 0, prevImgIndex: 0 };
/** A button with a long-press handler keeps the browser's context menu closed. */
const hold = () => {};

const slideMs = () => (Platform.BuildType.isAutotest ? 60_000 : 10_000);

/** One story: its slides one after another. */
export function StoryBlock(props: StoryBlockProps) {
  const { story, left, isFocus, isSwipe, onLeave, onClose, onRetry, onNextSlide, onOpenWeb } = props;
  const { alias, items: slides = NO_SLIDES, hasFailed } = story;
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const [shown, setShown] = useState(FIRST);
  const [loaded, setLoaded] = useState<ReadonlySet<string>>(() => new Set());
  const [isTouched, setTouched] = useState(false);
  const [isNoteOpen, setNoteOpen] = useState(false);
  const [isHalted, setHalted] = useState(false);
  const pressDate = useRef<number>(undefined);

  const [wasFocus, setWasFocus] = useState(isFocus);
  if (wasFocus !== isFocus) {
    setWasFocus(isFocus);
    if (isFocus) setShown(FIRST);
  }
  useEffect(() => {
    if (isFocus) return;
    const timer = setTimeout(() => setShown(FIRST), LEAVE_MS);
    return () => clearTimeout(timer);
  }, [isFocus]);

  const index = Math.min(shown.imgIndex, Math.max(slides.length - 1, 0));
  const slide = slides[index];
  // He may look into another app, or another tab of the browser.
  const isSeen = useSyncExternalStore(appState.listen, appState.isActive);
  const isStop = isTouched || isNoteOpen || isHalted || isSwipe || !isSeen;

  const move = (step: 1 | -1) => {
    const next = index + step;
    setHalted(false);
    if (next < 0 || next >= slides.length) return onLeave(step);
    setShown({ imgIndex: next, prevImgIndex: index });
    onNextSlide?.(step > 0 ? { number: next, alias } : { number: next });
  };
  const tap = (step: 1 | -1) => {
    const since = pressDate.current;
    pressDate.current = undefined;
    if (isSwipe || (since !== undefined && performance.now() - since > TAP_MS)) return;
    move(step);
  };
  const handleKey = useEffectEvent((key: string) => {
    if (key === "ArrowRight") move(1);
    else if (key === "ArrowLeft") move(-1);
    else if (key === " ") setHalted(!isHalted);
    else return false;
    return true;
  });
  useEffect(() => (isFocus ? listenForKeys(null, (key) => handleKey(key)) : undefined), [isFocus]);

  const touch = {
    activeOpacity: 1,
    onPressIn: () => {
      pressDate.current = performance.now();
      setTouched(true);
    },
    onPressOut: () => setTouched(false),
    onLongPress: hold,
  };

  const picture = (place: number, isHidden = false) => {
    const { uri, title, description } = slides[place] ?? {};
    if (!uri) return null;
    return (
      <Image
        key={place}
        isFast
        source={uri}
        aria-label={place === index ? [title, description].filter(Boolean).join(". ") : undefined}
        style={[styles.fill, isHidden && styles.hidden]}
        onLoadEnd={() => setLoaded((before) => new Set(before).add(uri))}
      />
    );
  };
  // Preloads the next picture, and keeps the previous one under the new one until that has loaded.
  const under = Platform.PlatformType.isAndroid && shown.prevImgIndex !== index ? shown.prevImgIndex : undefined;
  const ahead = index + 1 !== under ? index + 1 : undefined;

  return (
    <MotionView isInert={!isFocus} aria-hidden={!isFocus} style={[styles.page, { left, width }]}>
      {slide?.uri ? (
        <View style={styles.fill}>
          {[
            ahead !== undefined && isFocus && loaded.has(slide.uri) && picture(ahead, true),
            under !== undefined && picture(under),
            picture(index),
          ]}
          <LinearGradient colors={SHADE} pointerEvents="none" style={styles.shade} />
        </View>
      ) : null}
      {slide ? (
        <View style={styles.taps}>
          <Button {...touch} aria-label="Назад" style={styles.back} onAction={() => tap(-1)} />
          <Button {...touch} aria-label="Дальше" style={styles.forward} onAction={() => tap(1)} />
        </View>
      ) : null}
      {slide ? (
        <StoryButton
          item={slide}
          isLoadImageOne={loaded.size > 0}
          onOpenWeb={(target) => {
            if (!isSwipe) onOpenWeb?.({ ...target, alias });
          }}
        />
      ) : null}
      {!slide && hasFailed ? (
        <View style={styles.failure}>
          <Text i18n isTold style={styles.failureText}>
            Не удалось загрузить
          </Text>
          <Button style={styles.button} onAction={onRetry}>
            <Text i18n style={styles.buttonText}>
              Повторить
            </Text>
          </Button>
        </View>
      ) : null}
      <View safeArea statusBar pointerEvents="box-none">
        <View style={styles.segments} pointerEvents="none">
          {slides.map((item, place) => (
            <ProgressBar
              // biome-ignore lint/suspicious/noArrayIndexKey: slides may be equal, but their order is fixed
              key={`${item.id}_${place}`}
              width={(width - 40) / slides.length - 2}
              isFull={place < index}
              isAnimated={isFocus && place === index && Boolean(item.uri && loaded.has(item.uri))}
              isStop={isStop}
              duration={slideMs()}
              timerAction={() => move(1)}
            />
          ))}
        </View>
        <View style={styles.tools} pointerEvents="box-none">
          <Button accessibilityLabel="story_close" aria-label="Закрыть" style={styles.close} onAction={onClose}>
            <Image source={images.IC_CLOSE} color="white" style={styles.cross} />
          </Button>
          <AdsTag
            text={slide?.advertisement?.text}
            style={styles.adsTag}
            portal={Platform.PlatformType.isIos ? STORY_PORTAL_NAME : undefined}
            onOpen={() => setNoteOpen(true)}
            onClose={() => setNoteOpen(false)}
          />
        </View>
      </View>
    </MotionView>
  );
}

interface StoryButtonProps {
  item: StoryItem;
  /** A picture of the page has loaded. */
  isLoadImageOne: boolean;
  onOpenWeb(target: StoryTarget): void;
}

/** Opens what the slide is about. */
function StoryButton({ item, isLoadImageOne, onOpenWeb }: StoryButtonProps) {
  const styles = useStyles(createStyles);
  const { width, height } = useWindowDimensions();
  const { urlDetailInfo, btnTarget, btnText, analytics_event: analyticsEvent } = item;
  if (!urlDetailInfo) return null;
  return (
    <View late isShow={isLoadImageOne} style={[styles.buttonPlace, { bottom: height * 0.1 }]}>
      <Button
        accessibilityLabel="story_button"
        style={[styles.button, { width: width - 55 }]}
        onAction={() => onOpenWeb({ uri: urlDetailInfo, btnTarget, btnText, analyticsEvent })}
      >
        <Text i18n style={styles.buttonText}>
          {btnText || "Подробнее"}
        </Text>
      </Button>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, borderRadius }, macro }) => ({
  fill: macro.absoluteFillObject,
  page: { position: "absolute", top: 0, bottom: 0, overflow: "hidden" },
  hidden: { opacity: 0 },
  shade: { position: "absolute", top: 0, left: 0, right: 0, height: 96 },
  taps: { ...macro.absoluteFillObject, flexDirection: "row" },
  back: { width: "31.25%" },
  forward: { flex: 1 },
  failure: {
    ...macro.absoluteFillObject,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: indent.m,
    backgroundColor: color.GRADIENT,
  },
  failureText: { fontSize: fontSize.normal, color: color.WHITE },
  segments: { flexDirection: "row", justifyContent: "center", paddingTop: indent.s },
  tools: { flexDirection: "row", justifyContent: "flex-end" },
  close: { padding: indent.l },
  cross: { width: 16, height: 16 },
  adsTag: { left: indent.xs, right: "auto", top: 14 },
  buttonPlace: { position: "absolute", left: 20, right: 20, alignItems: "center" },
  button: {
    maxWidth: "100%",
    minHeight: 40,
    paddingVertical: indent.s,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    justifyContent: "center",
    backgroundColor: color.WHITE,
  },
  buttonText: { fontSize: fontSize.normal, fontWeight: fontWeight.semibold, color: color.TEXT, textAlign: "center" },
})) satisfies StyleFactory;
