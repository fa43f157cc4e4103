import { type Ref, useEffect, useRef, useState } from "react";
import { type FlatListProps, FlatList as PlainFlatList } from "react-native";
import { renderInverted } from "@/platform/invertedScroll";
import { useKeyboardRoom } from "@/platform/keyboard";
import { dragByMouse } from "@/platform/mouse";
import { PullToRefresh } from "@/platform/PullToRefresh";
import { setRef } from "@/platform/setRef";
import { ListEnd } from "./ListEnd";
import { EVERY_FRAME, type ScrollCalls, useScrollRules } from "./useScrollRules";

export interface KitFlatListProps<T>
  extends Omit<FlatListProps<T>, "onScroll" | "refreshControl" | "onRefresh">,
    ScrollCalls {
  /** A ref to the platform's list. */
  reference?: Ref<PlainFlatList<T>>;
  keyboardScrolling?: boolean;
  onRefresh?(): void;
  /** How far from the end more is requested, in viewport lengths. */
  distUpload?: number;
}

const idOf = (item: unknown): string =>
  typeof item === "object" && item !== null && "id" in item ? String(item.id) : String(item);

const FIRST_ROWS = 20;
/** Most rows to keep mounted, and most screens they may fill. */
const ROWS = 36;
const MOST_SCREENS = 5;

/**
 * How many screens of rows to keep mounted. Low rows would fill them by the hundred, so their height, known after the
 * first render, limits the number.
 */
function useWindowSize({ firstRows, knownLength, horizontal }: FirstRows) {
  const [viewport, setViewport] = useState(0);
  const [measuredLength, setFirstLength] = useState(0);
  const firstLength = knownLength ?? measuredLength;
  const screens = viewport && firstLength ? (ROWS * firstLength) / firstRows / viewport : MOST_SCREENS;
  return {
    windowSize: Math.min(Math.max(screens, 1.5), MOST_SCREENS),
    // The largest so far: a keyboard that comes and goes doesn't draw the list anew at each of its steps.
    measureViewport: ({ width, height }: Size) =>
      setViewport((largest) => Math.max(largest, horizontal ? width : height)),
    measureContent: ({ width, height }: Size) => {
      if (firstRows > 0) setFirstLength((known) => known || (horizontal ? width : height));
    },
  };
}
interface FirstRows {
  firstRows: number;
  /** What they fill, if that is known without measuring. */
  knownLength?: number;
  horizontal: boolean;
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
  initialNumToRender = FIRST_ROWS,
  scrollEventThrottle,
  getItemLayout,
  onLayout,
  onContentSizeChange,
  ListFooterComponent: Footer,
  style,
  ...rest
}: KitFlatListProps<T>) {
  const { data, horizontal, inverted } = rest;
  const keyboardRoom = useKeyboardRoom(keyboardScrolling);
  const axis = horizontal ? "x" : "y";
  const list = useRef<PlainFlatList<T>>(null);
  const handleScroll = useScrollRules(
    { onScroll, onUploadNext, onDown, onUp, distUpload, pagingAxis: axis, axis },
    list,
  );
  useEffect(() => (horizontal ? dragByMouse(list.current?.getScrollableNode()) : undefined), [horizontal]);
  const firstRows = Math.min(data?.length ?? 0, initialNumToRender);
  // Where the heights are given, the list reserves room for all rows at once, so that measuring it tells nothing.
  const lastRow = firstRows > 0 ? getItemLayout?.(data, firstRows - 1) : undefined;
  const { windowSize, measureViewport, measureContent } = useWindowSize({
    firstRows,
    knownLength: lastRow && lastRow.offset + lastRow.length,
    horizontal: Boolean(horizontal),
  });
  return (
    <PlainFlatList
      // Else the first press beside a field would only hide its keyboard.
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      automaticallyAdjustKeyboardInsets={keyboardRoom.automaticallyAdjustKeyboardInsets}
      initialNumToRender={initialNumToRender}
      windowSize={windowSize}
      renderScrollComponent={inverted ? renderInverted : undefined}
      {...rest}
      ListFooterComponent={
        horizontal || inverted ? Footer : <ListEnd>{typeof Footer === "function" ? <Footer /> : Footer}</ListEnd>
      }
      style={keyboardRoom.style ? [style, keyboardRoom.style] : style}
      getItemLayout={getItemLayout}
      ref={(attached) => {
        list.current = attached;
        return setRef(reference, attached);
      }}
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
        keyboardRoom.onLayout?.(event);
        onLayout?.(event);
      }}
      onContentSizeChange={(width, height) => {
        measureContent({ width, height });
        onContentSizeChange?.(width, height);
      }}
    />
  );
}
