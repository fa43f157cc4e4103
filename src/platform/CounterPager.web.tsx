import { type UIEvent, useEffect, useImperativeHandle, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { dragByMouse } from "./browser/dragByMouse";
import type { CounterPagerProps } from "./CounterPager";

/** Without React Native's `Animated`, which the first script needs for nothing else. */
export function CounterPager({ ref, children, counter, counterStyle, onScrollTo }: CounterPagerProps) {
  const pager = useRef<View>(null);
  const behind = useRef<View>(null);
  useEffect(() => dragByMouse(pager.current), []);
  useImperativeHandle(ref, () => ({
    goTo(left) {
      const node: unknown = pager.current;
      if (node instanceof HTMLElement) node.scrollTo({ left, behavior: "smooth" });
    },
  }));
  const follow: object = {
    tabIndex: 0,
    onScroll({ currentTarget: { scrollLeft } }: UIEvent<HTMLElement>) {
      const node: unknown = behind.current;
      if (node instanceof HTMLElement) node.style.transform = `translateX(${scrollLeft}px)`;
      onScrollTo(scrollLeft);
    },
  };
  return (
    <>
      <View ref={behind} style={counterStyle}>
        {counter}
      </View>
      <View ref={pager} {...follow} style={styles.pager}>
        {children}
      </View>
    </>
  );
}

const css: Record<"pager", object> = {
  pager: {
    flex: 1,
    flexDirection: "row",
    overflowX: "auto",
    overflowY: "hidden",
    scrollbarWidth: "none",
    scrollSnapType: "x mandatory",
    outlineOffset: -3,
  },
};
const styles = StyleSheet.create(css);
