import { type Ref, useState } from "react";
import { type FlatListProps, FlatList as PlainFlatList } from "react-native";
import { PullToRefresh } from "@/platform/PullToRefresh";
import { EVERY_FRAME, type ScrollCalls, useScrollRules } from "../useScrollRules";

export interface KitFlatListProps<T>
  extends Omit<FlatListProps<T>, "onScroll" | "refreshControl" | "onRefresh">,
    ScrollCalls {
  /** Given the platform's list as soon as it is there. */
  reference?: Ref<PlainFlatList<T>>;
  keyboardScrolling?: boolean;
  onRefresh?(): void;
  /** Size of the zone before the end in which more is asked for, in viewport lengths. */
  distUpload?: number;
}

const idOf = (item: unknown): string =>
  typeof item === "object" && item !== null && "id" in item ? String(item.id) : String(item);

/** Rows that may stand around the visible ones, and the most screens they may fill. */
const ROWS = 36;
const MOST_SCREENS = 5;

/** The height of a list's rows shows only when it is drawn; low rows fill more screens than the phone should carry. */
function useWindowSize(count: number, horizontal: boolean) {
  const [viewport, setViewport] = useState(0);
  const [content, setContent] = useState(0);
  const screens = viewport && content && count ? (ROWS * content) / count / viewport : MOST_SCREENS;
  return {
    // In halves of a screen, so that a few measured rows more don't draw the list again.
    windowSize: Math.min(Math.max(Math.floor(screens * 2) / 2, 1.5), MOST_SCREENS),
    measureViewport: ({ width, height }: Size) => setViewport(horizontal ? width : height),
    measureContent: (width: number, height: number) => setContent(horizontal ? width : height),
  };
}
interface Size {
  width: number;
  height: number;
}

export function FlatList<T>({
  reference,
  keyboardScrolling,
  keyExtractor = idOf,
  refreshing,
  onRefresh,
  onScroll,
  onUploadNext,
  onDown,
  onUp,
  distUpload = 2,
  scrollEventThrottle,
  onLayout,
  onContentSizeChange,
  ...rest
}: KitFlatListProps<T>) {
  const { data, horizontal } = rest;
  const axis = horizontal ? "x" : "y";
  const handleScroll = useScrollRules({ onScroll, onUploadNext, onDown, onUp, distUpload, pagingAxis: axis, axis });
  const { windowSize, measureViewport, measureContent } = useWindowSize(data?.length ?? 0, Boolean(horizontal));
  return (
    <PlainFlatList
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      automaticallyAdjustKeyboardInsets={keyboardScrolling}
      initialNumToRender={20}
      windowSize={windowSize}
      {...rest}
      ref={reference}
      keyExtractor={keyExtractor}
      refreshControl={
        onRefresh ? (
          <PullToRefresh refreshing={Boolean(refreshing)} onRefresh={onRefresh} progressViewOffset={8} />
        ) : undefined
      }
      onScroll={handleScroll}
      scrollEventThrottle={scrollEventThrottle || EVERY_FRAME}
      onLayout={(event) => {
        measureViewport(event.nativeEvent.layout);
        onLayout?.(event);
      }}
      onContentSizeChange={(width, height) => {
        measureContent(width, height);
        onContentSizeChange?.(width, height);
      }}
    />
  );
}
