import type { ScrollViewProps, ViewStyle } from "react-native";
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useSharedValue,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { type Slides, slideAt } from "./slideAt";

/** A number that can change without involving the JS thread. */
export type SharedNumber = SharedValue<number>;

export const useSharedNumber = (): SharedNumber => useSharedValue(0);

/** The index of the slide at the offset. `onChange` is called on the JS thread. */
export function useSlideIndex(offset: SharedNumber, slides: Slides, onChange?: (index: number) => void): SharedNumber {
  const current = useSharedValue(0);
  const { count, size } = slides;
  useAnimatedReaction(
    () => slideAt(offset.get(), { count, size }),
    (index) => {
      if (index === current.get()) return;
      current.set(index);
      if (onChange) scheduleOnRN(onChange, index);
    },
    [count, size, onChange],
  );
  return current;
}

export interface SlideRowProps extends Omit<ScrollViewProps, "horizontal" | "onScroll"> {
  /** Set to how far the row is scrolled. */
  offset: SharedNumber;
  /** Stops only at the start of a slide, and at most one slide further with each swipe. */
  isSnapping: boolean;
}

/** A row that scrolls sideways without involving the JS thread. */
export function SlideRow({ offset, isSnapping, ...rest }: SlideRowProps) {
  const follow = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.x));
  return <Animated.ScrollView pagingEnabled={isSnapping} {...rest} horizontal onScroll={follow} />;
}

/** For what lies over a row. */
export const overRow: ViewStyle = {};
