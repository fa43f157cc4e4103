/*
 * Shows sections as one recycled list by flattening them into a single array of rows. Each section
 * with items gives a title row, if it has a title, followed by a row per item. A row's key serves
 * as its stable id, and its type selects both the layout and what is drawn.
 */
import type { ReactNode } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { RecyclerList, type RecyclerListProps } from "@/library/UI/RecyclerList";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

interface Titled {
  id: string;
  title: string;
}

/**
 * The id has to differ between the sections of a list, as the row keys are built from it. An empty
 * title counts as none.
 */
export interface Section<Item extends Titled> {
  id: string;
  title?: string;
  items: readonly Item[];
}

/**
 * These values also go to the recycler list as layout types.
 */
const ItemType = { Title: "title", Item: "item" } as const;

/**
 * Checking type narrows a row to either its title or its item.
 */
type Row<Item> = { key: string } & (
  | { type: typeof ItemType.Title; title: string }
  | { type: typeof ItemType.Item; item: Item }
);

/**
 * The section's id is part of the key, so one item may stand in two sections without a clash.
 * Section "a" with a title and the items 7 and 9 gives "a-title", "a-item-7" and "a-item-9".
 */
const toRows = <Item extends Titled>({ id, title, items }: Section<Item>): Row<Item>[] => {
  if (items.length === 0) return [];
  const rows = items.map((item) => ({ key: `${id}-item-${item.id}`, type: ItemType.Item, item }));
  return title ? [{ key: `${id}-title`, type: ItemType.Title, title }, ...rows] : rows;
};

/**
 * Accepts a plain object, hence the check at run time; the rows built by toRows have a key.
 */
const keyOf = (row: object) => ("key" in row ? String(row.key) : "");

interface SectionListProps<Item extends Titled>
  extends Pick<RecyclerListProps<Row<Item>>, "renderHeader" | "renderEmpty"> {
  sections: readonly Section<Item>[];
  renderItem(item: Item): ReactNode;
}

/** A long list in parts. Those without items are left out. */
export function SectionList<Item extends Titled>({
  sections,
  renderItem,
  renderHeader,
  ...list
}: SectionListProps<Item>) {
  const styles = useStyles(createStyles);
  const rows = sections.flatMap(toRows);
  return (
    <RecyclerList<Row<Item>>
      {...list}
      keyboardScrolling
      renderHeader={renderHeader && (() => <View style={styles.row}>{renderHeader()}</View>)}
      data={rows}
      getStableId={keyOf}
      getLayoutTypeForIndex={(index) => rows[index]?.type ?? ItemType.Item}
      rowRenderer={(_type, row) => (
        <View style={styles.row}>
          {row.type === ItemType.Title ? (
            <Text i18n heading={2} style={styles.title}>
              {row.title}
            </Text>
          ) : (
            renderItem(row.item)
          )}
        </View>
      )}
    />
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  row: { height: itemHeight.m, flexDirection: "row", alignItems: "center", marginHorizontal: indent.l },
  title: { fontSize: fontSize.medium, fontWeight: fontWeight.semibold, color: color.TEXT_MEDIUM },
})) satisfies StyleFactory;
