import { Fragment, type ReactNode } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "./FlatList";
import { Separator } from "./Separator";
import { View } from "./View";

interface GridProps<T> {
  data: readonly T[];
  /** Use `itemWidth` for the item's width. */
  renderItem(cell: { item: T; rowIndex: number; colIndex: number; itemWidth: number }): ReactNode;
  /** Items per row. */
  rowLength: number;
  gap?: number;
  /** Overrides `gap` between items of a row; their width is still computed with `gap`. */
  columnGap?: number;
  /** Overrides `gap` between rows. */
  rowGap?: number;
  gridWidth?: number;
  /** Key of a row. */
  keyExtractor?(row: T[], index: number): string;
}

const byPlace = (_row: unknown, index: number) => String(index);

/** A grid of items of equal width. */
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
            // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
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

/** Splits a list into rows; the last one holds the rest. */
export function groupItems<T>(items: readonly T[], length: number): T[][] {
  const rows = Math.ceil(items.length / length);
  return Array.from({ length: rows }, (_, row) => items.slice(row * length, (row + 1) * length));
}

const createStyles = (() => ({ row: { flexDirection: "row", flexWrap: "wrap" } })) satisfies StyleFactory;
