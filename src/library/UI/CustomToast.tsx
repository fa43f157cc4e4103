import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ToastStrip } from "./ToastStrip";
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

interface CustomToastProps {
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

  return (
    <View
      late
      isShow={isShow}
      duration={FADE_MS}
      durationHide={FADE_MS}
      accessibilityLabel="customToast"
      style={[styles.place, isShow && styles.letsThrough]}
    >
      <View safeArea={!safeAreaInfo} style={[styles.letsThrough, { marginBottom: safeAreaInfo }]}>
        <ToastStrip
          isShow={isShow}
          text={text}
          color={color}
          onAction={onAction && handlerTextTab}
          onClose={handlerClose}
        />
      </View>
    </View>
  );
}

const createStyles = (() => ({
  place: { position: "absolute", left: 0, right: 0, bottom: 16, zIndex: 10 },
  /** Presses outside the toast go through to the screen. */
  letsThrough: { pointerEvents: "box-none" },
})) satisfies StyleFactory;
