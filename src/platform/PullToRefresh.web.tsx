import { type ReactNode, useEffect, useRef, useState } from "react";
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from "react-native";

/** How far a finger has to pull to refresh, in pixels. */
const PULL = 72;

const scrollerOf = (box: HTMLElement) => box.firstElementChild;

/** React Native Web passes the scroll view as the child, and in `style` the layout of both. */
export function PullToRefresh({
  refreshing,
  onRefresh,
  progressViewOffset = 0,
  style,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const box = useRef<View>(null);
  const [pull, setPull] = useState(0);
  const refresh = useRef(onRefresh);
  useEffect(() => {
    refresh.current = onRefresh;
  });

  useEffect(() => {
    const node: unknown = box.current;
    if (!(node instanceof HTMLElement)) return;
    let from: number | undefined;
    let distance = 0;
    const listeners = {
      touchstart({ touches }: TouchEvent) {
        from = touches.length === 1 && scrollerOf(node)?.scrollTop === 0 ? touches[0].clientY : undefined;
        distance = 0;
      },
      touchmove({ touches }: TouchEvent) {
        if (from === undefined) return;
        distance = (scrollerOf(node)?.scrollTop ?? 0) > 0 ? 0 : Math.max(touches[0].clientY - from, 0);
        setPull(Math.min(distance, PULL));
      },
      touchend() {
        if (distance >= PULL) refresh.current?.();
        distance = 0;
        setPull(0);
      },
    };
    const off = new AbortController();
    const options = { passive: true, signal: off.signal };
    node.addEventListener("touchstart", listeners.touchstart, options);
    node.addEventListener("touchmove", listeners.touchmove, options);
    node.addEventListener("touchend", listeners.touchend, options);
    node.addEventListener("touchcancel", listeners.touchend, options);
    return () => off.abort();
  }, []);

  const isShown = refreshing || pull > 0;
  return (
    <View ref={box} style={[style, styles.box]}>
      {children}
      {isShown && (
        <View
          style={[
            styles.spinner,
            { top: progressViewOffset, opacity: refreshing ? 1 : pull / PULL },
            { transform: [{ translateY: refreshing ? PULL / 3 : pull / 3 }] },
          ]}
        >
          <ActivityIndicator
            aria-label="Загрузка"
            size="small"
            color="#50626F"
            animating={refreshing}
            hidesWhenStopped={false}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: "hidden" },
  spinner: {
    position: "absolute",
    alignSelf: "center",
    padding: 8,
    borderRadius: 20,
    backgroundColor: "#fff",
    boxShadow: "0 1px 6px rgba(0,0,0,0.2)",
    pointerEvents: "none",
  },
});
