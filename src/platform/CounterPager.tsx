import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from "react";
import { Animated, type ScrollView, type StyleProp, type ViewStyle } from "react-native";

export interface CounterPagerProps {
  ref?: Ref<{ goTo(offset: number): void }>;
  /** Pages, each as wide as the pager. */
  children: ReactNode;
  /** Moves against the pages. */
  counter: ReactNode;
  counterStyle: StyleProp<ViewStyle>;
  onScrollTo(offset: number): void;
}

/** Pages that are turned sideways while what lies behind them goes the other way. */
export function CounterPager({ ref, children, counter, counterStyle, onScrollTo }: CounterPagerProps) {
  const pager = useRef<ScrollView>(null);
  const [offset] = useState(() => new Animated.Value(0));
  useImperativeHandle(ref, () => ({ goTo: (x) => pager.current?.scrollTo({ x, animated: true }) }));
  return (
    <>
      <Animated.View style={[counterStyle, { transform: [{ translateX: offset }] }]}>{counter}</Animated.View>
      <Animated.ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
          useNativeDriver: true,
          listener: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) =>
            onScrollTo(nativeEvent.contentOffset.x),
        })}
      >
        {children}
      </Animated.ScrollView>
    </>
  );
}
