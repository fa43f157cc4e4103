import type { ScrollViewProps } from "react-native";
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useSharedValue,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { type Pages, pageAt } from "./pageAt";

/** A number that moves beside the logic thread. */
export type Moving = SharedValue<number>;

export const useMoving = (): Moving => useSharedValue(0);

/** The page that the offset shows. The logic thread hears of it only when it changes. */
export function usePage(offset: Moving, pages: Pages, onPage?: (page: number) => void): Moving {
  const current = useSharedValue(0);
  const { count, size } = pages;
  useAnimatedReaction(
    () => pageAt(offset.get(), { count, size }),
    (page) => {
      if (page === current.get()) return;
      current.set(page);
      if (onPage) scheduleOnRN(onPage, page);
    },
    [count, size, onPage],
  );
  return current;
}

export interface SlideRowProps extends Omit<ScrollViewProps, "horizontal" | "onScroll"> {
  /** Follows the scrolling. */
  offset: Moving;
  /** Rests only at the start of a page, and goes no farther than one with a swipe. */
  isPaged: boolean;
}

/** A row that is scrolled sideways, without the logic thread. */
export function SlideRow({ offset, isPaged, ...rest }: SlideRowProps) {
  const follow = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.x));
  return <Animated.ScrollView pagingEnabled={isPaged} {...rest} horizontal onScroll={follow} />;
}
