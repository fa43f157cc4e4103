import { type Ref, useImperativeHandle, useRef, useState } from "react";
import { FlatList, type FlatListProps, StyleSheet } from "react-native";
import { EVERY_FRAME, useScrollRules } from "@/library/UI/useScrollRules";

/** Indexes and offsets count from the newest row. */
export type ListHandle = Pick<FlatList, "scrollToIndex" | "scrollToOffset">;

interface UprightListProps<T> extends Omit<FlatListProps<T>, "data" | "onScroll"> {
  data: readonly T[];
  reference: Ref<ListHandle>;
  distUpload: number;
  onUploadNext(): void;
}

/** How many rows come at a time. They are drawn at once: rows of unknown height would move what one reads. */
const ROWS = 30;
const NEAR_END = 64;
const END = { x: 0, y: 1_000_000 };

/** An inverted list that isn't turned upside down: its rows are laid out as they are seen. */
export function UprightList<T>(props: UprightListProps<T>) {
  const { data, reference, distUpload, onUploadNext, onScrollToIndexFailed, renderItem, ...rest } = props;
  /** Older rows, for which one has to scroll up. */
  const [hidden, setHidden] = useState(data.length - ROWS);
  const rows = data.slice(0, Math.max(ROWS, data.length - hidden)).reverse();
  const turn = (index: number) => rows.length - 1 - index;

  const list = useRef<FlatList<T>>(null);
  const length = useRef(0);
  const isAtEnd = useRef(true);
  const stay = () => {
    if (isAtEnd.current) list.current?.scrollToOffset({ offset: END.y, animated: false });
  };
  const showOlder = hidden > 0 ? () => setHidden(hidden - ROWS) : onUploadNext;
  const handleScroll = useScrollRules({ onUploadNext: showOlder, distUpload, pagingAxis: "y", axis: "y" }, list);
  useImperativeHandle(reference, () => ({
    scrollToOffset({ offset }) {
      isAtEnd.current = offset === 0;
      stay();
    },
    scrollToIndex({ index }) {
      isAtEnd.current = false;
      if (index < rows.length)
        return list.current?.scrollToIndex({ index: turn(index), viewPosition: 1, animated: false });
      setHidden(data.length - index - ROWS);
      onScrollToIndexFailed?.({ index, averageItemLength: 1, highestMeasuredFrameIndex: 0 });
    },
  }));

  return (
    <FlatList
      {...rest}
      inverted={false}
      ref={list}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      data={rows}
      renderItem={(row) => renderItem?.({ ...row, index: turn(row.index) }) ?? null}
      ListHeaderComponent={rest.ListFooterComponent}
      ListFooterComponent={rest.ListHeaderComponent}
      initialNumToRender={ROWS}
      windowSize={5}
      contentOffset={END}
      contentContainerStyle={styles.rows}
      // The oldest row changes once it is known what was written before it.
      maintainVisibleContentPosition={{ minIndexForVisible: 1 }}
      // Android would count only the rows in sight for that.
      removeClippedSubviews={false}
      onLayout={stay}
      onContentSizeChange={stay}
      scrollEventThrottle={EVERY_FRAME}
      onScroll={(event) => {
        const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
        const y = contentSize.height - layoutMeasurement.height - contentOffset.y;
        // Else nobody has scrolled: the list keeps its place while rows come.
        if (contentSize.height === length.current) isAtEnd.current = y <= NEAR_END;
        length.current = contentSize.height;
        handleScroll({ ...event, nativeEvent: { ...event.nativeEvent, contentOffset: { x: 0, y } } });
      }}
      onScrollToIndexFailed={(row) => onScrollToIndexFailed?.({ ...row, index: turn(row.index) })}
    />
  );
}

const styles = StyleSheet.create({ rows: { flexGrow: 1, justifyContent: "flex-end" } });
