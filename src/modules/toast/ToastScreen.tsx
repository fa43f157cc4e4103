import { useEffect, useEffectEvent, useState } from "react";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ToastStrip } from "@/library/UI/ToastStrip";
import { useBarBelow } from "@/library/UI/useBottomInset";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";
import type { ToastMessage } from "@/store/app/types";
import { type BoundProps, bind } from "@/store/bind";
import { toastActions } from "./actions";

/** Over the system's bar. */
const ABOVE_TABS = 70;
const TIME = 1500;
const FADE_IN_MS = 150;
const FADE_OUT_MS = 300;

type ToastProps = ToastMessage & BoundProps<object, typeof toastActions>;

/** A short notice near the bottom of whatever is shown. It goes by itself. */
function Toast({ text, time, color, method, onClose }: ToastProps) {
  const styles = useStyles(createStyles);
  const bar = useBarBelow();
  const [isShow, setShow] = useState(true);
  const timer = useTimer();

  const fadeOut = () => {
    setShow(false);
    timer.start(() => void onClose(), FADE_OUT_MS);
  };
  // iOS shows every notice for the same time.
  const wait = useEffectEvent(() => timer.start(fadeOut, (!Platform.PlatformType.isIos && time) || TIME));
  useEffect(() => wait(), []);

  const act = () => {
    method?.();
    void onClose();
  };
  return (
    <View
      late
      isShow={isShow}
      duration={FADE_IN_MS}
      durationHide={FADE_OUT_MS}
      style={[styles.place, { bottom: ABOVE_TABS + bar }, isShow && styles.letsThrough]}
    >
      <ToastStrip isShow={isShow} text={text} color={color} onAction={method && act} onClose={() => void onClose()} />
    </View>
  );
}

const createStyles = (() => ({
  place: { position: "absolute", left: 0, right: 0 },
  /** Presses beside the strip go to the screen below. */
  letsThrough: { pointerEvents: "box-none" },
})) satisfies StyleFactory;

export const ToastScreen = bind(() => ({}), toastActions, "toast")(BindComponent(Toast, { isBack: false }));
