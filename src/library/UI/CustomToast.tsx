import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { View as PlainView } from "react-native";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { ground } from "./givenColors";
import { Image } from "./Image";
import { Text } from "./Text";
import { useTimer } from "./useTimer";
import { View } from "./View";

export interface ToastContent {
  /** In Russian; translated on render. */
  text?: string;
  /** Instead of the default background. */
  color?: string;
  /** Milliseconds. */
  time?: number;
  /** Called once: on a press on a toast with an action, or after it was hidden. */
  onClose?(): void;
  /** A press on the toast; it stays open. */
  onAction?(): void;
}

export interface CustomToastHandle {
  /** Replaces what is shown. */
  handleOpen(content: ToastContent): void;
  handlerClose(): void;
  handlerTextTab(): void;
}

export interface CustomToastProps {
  ref?: Ref<CustomToastHandle>;
  /** The safe area inset at the bottom. */
  safeAreaInfo?: number;
  /** The screen has a tab bar. That lies below the screen, so the toast keeps its position. */
  isBottomBar?: boolean;
}

const TIME = 4000;
const FADE_MS = 150;
/** Time from hiding to `onClose`. */
const CLOSE_MS = 300;

type Timer = ReturnType<typeof setTimeout>;

/** A message at the bottom of a screen, which opens it by ref. */
export function CustomToast({ ref, safeAreaInfo = 0 }: CustomToastProps) {
  const styles = useStyles(createStyles);
  const [isShow, setShow] = useState(false);
  const [{ text = "", color, onAction }, setContent] = useState<ToastContent>({});
  const onClose = useRef<ToastContent["onClose"]>(undefined);
  const display = useTimer();
  const closing = useRef(new Set<Timer>());
  useEffect(() => {
    const waiting = closing.current;
    return () => {
      for (const timer of waiting) clearTimeout(timer);
    };
  }, []);

  const takeOnClose = () => {
    const call = onClose.current;
    onClose.current = undefined;
    return call;
  };
  const handlerClose = () => {
    display.stop();
    setShow(false);
    const call = takeOnClose();
    if (!call) return;
    const timer = setTimeout(() => {
      closing.current.delete(timer);
      call();
    }, CLOSE_MS);
    closing.current.add(timer);
  };
  const handlerTextTab = () => {
    onAction?.();
    takeOnClose()?.();
  };
  const handleOpen = (content: ToastContent) => {
    setContent(content);
    setShow(true);
    onClose.current = content.onClose;
    display.start(handlerClose, content.time || TIME);
  };
  useImperativeHandle(ref, () => ({ handleOpen, handlerClose, handlerTextTab }));

  const strip = [styles.strip, ground(color)];
  const content = (
    <>
      <Text i18n style={styles.text}>
        {text}
      </Text>
      <Button aria-label="Закрыть" onAction={handlerClose}>
        <PlainView style={styles.close}>
          <Image source={images.IC_CLOSE_BOLD} color={styles.text.color} style={styles.cross} />
        </PlainView>
      </Button>
    </>
  );
  return (
    <View
      late
      isShow={isShow}
      duration={FADE_MS}
      durationHide={FADE_MS}
      accessibilityLabel="customToast"
      aria-live="polite"
      style={[styles.place, isShow && styles.letsThrough]}
    >
      <View safeArea={!safeAreaInfo} style={[styles.letsThrough, { marginBottom: safeAreaInfo }]}>
        {onAction ? (
          <Button aria-label={I.text(text)} activeOpacity={0.75} style={strip} onAction={handlerTextTab}>
            {content}
          </Button>
        ) : (
          <PlainView style={strip}>{content}</PlainView>
        )}
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, indent } }) => ({
  place: { position: "absolute", left: 0, right: 0, bottom: 16, zIndex: 10 },
  /** Presses outside the toast go through to the screen. */
  letsThrough: { pointerEvents: "box-none" },
  strip: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: 52,
    marginHorizontal: indent.l,
    borderRadius: borderRadius.xs,
    backgroundColor: color.TOAST,
  },
  text: { flex: 1, marginHorizontal: indent.m, marginVertical: indent.s, fontSize: 17, color: color.WHITE },
  close: {
    width: 42,
    height: 36,
    alignItems: "center",
    justifyContent: "center",
    borderLeftWidth: border.normal,
    borderLeftColor: color.WHITE_20,
  },
  cross: { width: 10, height: 10 },
})) satisfies StyleFactory;
