import { Fragment, type ReactNode } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "./FlatList";
import { Separator } from "./Separator";
import { View } from "./View";

export interface GridProps<T> {
  data: readonly T[];
  /** An item takes its width from here. */
  renderItem(cell: { item: T; rowIndex: number; colIndex: number; itemWidth: number }): ReactNode;
  /** Items in a row. */
  rowLength: number;
  gap?: number;
  /** Between neighbours, in place of `gap`; the items' width still goes by that. */
  columnGap?: number;
  /** Between rows, in place of `gap`. */
  rowGap?: number;
  gridWidth?: number;
  /** Of a row. */
  keyExtractor?(row: T[], index: number): string;
}

const byPlace = (_row: unknown, index: number) => String(index);

/** Rows of items of one width. */
export function Grid<T>({
  data,
  renderItem,
  rowLength,
  gap = 0,
  columnGap = gap,
  rowGap = gap,
  gridWidth = 0,
  keyExtractor = byPlace,
}: GridProps<T>) {
  const styles = useStyles(createStyles);
  const rows = groupItems(data, rowLength);
  const itemWidth = (gridWidth - gap * (rowLength - 1)) / rowLength;
  return (
    <FlatList
      data={rows}
      bounces={false}
      keyExtractor={keyExtractor}
      ItemSeparatorComponent={() => <Separator height={rowGap} />}
      renderItem={({ item: row, index: rowIndex }) => (
        <View style={styles.row}>
          {row.map((item, colIndex) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an item is its place
            <Fragment key={colIndex}>
              {colIndex > 0 && <Separator width={columnGap} />}
              {renderItem({ item, rowIndex, colIndex, itemWidth })}
            </Fragment>
          ))}
        </View>
      )}
    />
  );
}

/** Cuts a list into rows; the last one holds the rest. */
export function groupItems<T>(items: readonly T[], length: number): T[][] {
  const rows = Math.ceil(items.length / length);
  return Array.from({ length: rows }, (_, row) => items.slice(row * length, (row + 1) * length));
}

const createStyles = (() => ({ row: { flexDirection: "row", flexWrap: "wrap" } })) satisfies StyleFactory;
