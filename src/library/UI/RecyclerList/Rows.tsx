import { FlashList } from "@shopify/flash-list";
import { memo, type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useKeyboardRoom } from "@/platform/keyboard";
import { ListEnd } from "../ListEnd";
import type { LayoutSize, LayoutType, RecyclerListProps } from "./RecyclerList";

/** The row that `renderHeader` draws. */
const HEADER = { id: "mainHeader", type: "mainHeader" } as const;

/** By default the first screen of rows is drawn in many steps, each of which lays out the page. */
const FIRST_ROWS = { initialDrawBatchSize: 24 };

interface CellProps {
  item: object;
  index: number;
  type: LayoutType;
  size?: LayoutSize;
  draw(type: LayoutType, item: object, index: number): ReactNode;
  isChanged(before: object, now: object): boolean;
}

const Cell = memo(
  ({ item, index, type, size, draw }: CellProps) => <View style={size}>{draw(type, item, index)}</View>,
  (before, now) =>
    before.index === now.index &&
    before.type === now.type &&
    before.size?.width === now.size?.width &&
    before.size?.height === now.size?.height &&
    before.draw === now.draw &&
    !now.isChanged(before.item, now.item),
);

const isOther = (before: object, now: object) => before !== now;

const isHeader = (item: object) => "type" in item && item.type === HEADER.type;

const rowsOf = ({ data = [], renderHeader }: RecyclerListProps<object>) =>
  renderHeader ? [HEADER, ...data] : [...data];

export function Rows(props: RecyclerListProps<object>) {
  const {
    data,
    rowRenderer,
    getLayoutTypeForIndex = () => 0,
    setLayoutForType,
    isItemChanged = isOther,
    getStableId,
    renderHeader,
    headerLayout,
    renderEmpty: _empty,
    renderFooter,
    isHorizontal,
    renderAheadOffset,
    keyboardScrolling,
    scrollViewProps,
    ...rest
  } = props;
  const { style: keyboardRoom, onLayout, ...insets } = useKeyboardRoom(keyboardScrolling);
  const [shown, setShown] = useState(() => ({ data, rows: rowsOf(props) }));
  if (shown.data !== data) setShown({ data, rows: rowsOf(props) });

  const typeOf = (item: object, index: number) => (isHeader(item) ? HEADER.type : getLayoutTypeForIndex(index));
  const sizeOf = (type: LayoutType, index: number) => {
    if (!setLayoutForType) return undefined;
    const size = { width: 0, height: 0 };
    setLayoutForType(type, size, index);
    return size;
  };
  return (
    <View style={[styles.list, keyboardRoom]} onLayout={onLayout}>
      <FlashList
        {...insets}
        keyboardShouldPersistTaps="handled"
        overrideProps={FIRST_ROWS}
        // Keeps the scroll offset when rows above are added or removed.
        maintainVisibleContentPosition={{ disabled: true }}
        {...scrollViewProps}
        {...rest}
        data={shown.rows}
        horizontal={isHorizontal}
        drawDistance={renderAheadOffset}
        keyExtractor={getStableId}
        getItemType={typeOf}
        ListFooterComponent={isHorizontal ? renderFooter?.() : <ListEnd>{renderFooter?.()}</ListEnd>}
        renderItem={({ item, index }) => {
          if (isHeader(item)) return <View style={headerLayout}>{renderHeader?.()}</View>;
          const type = getLayoutTypeForIndex(index);
          return (
            <Cell
              item={item}
              index={index}
              type={type}
              size={sizeOf(type, index)}
              draw={rowRenderer}
              isChanged={isItemChanged}
            />
          );
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
