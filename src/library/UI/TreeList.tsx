import type { ReactNode } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { RecyclerList, type RecyclerListProps } from "./RecyclerList";
import { View } from "./View";

type Passed<T extends object> = Pick<
  RecyclerListProps<T>,
  "headerLayout" | "getLayoutTypeForIndex" | "setLayoutForType" | "renderAheadOffset" | "renderFooter" | "renderEmpty"
>;

interface TreeListProps<T extends { id: string | number }> extends Passed<T> {
  /** The visible nodes from top to bottom. */
  dataMap?: readonly T[];
  renderNode: ItemProps<T>["renderNode"];
  /** Called with the id of the node to toggle; the owner then passes a new `dataMap`. */
  toggleCategory?(id: T["id"]): void;
  /** Fixed above the list. */
  renderHeader?(): ReactNode;
  /** Scrolls with the nodes. */
  renderScrollHeader?(): ReactNode;
}

/** A tree that its owner has flattened into a list. */
export function TreeList<T extends { id: string | number }>({
  dataMap,
  renderNode,
  toggleCategory,
  renderHeader,
  renderScrollHeader,
  ...rest
}: TreeListProps<T>) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.fill}>
      {renderHeader?.()}
      <View style={styles.fill}>
        <RecyclerList
          {...rest}
          keyboardScrolling
          data={dataMap}
          renderHeader={renderScrollHeader}
          rowRenderer={(_type, item) => <Item item={item} renderNode={renderNode} toggle={toggleCategory} />}
        />
      </View>
    </View>
  );
}

interface ItemProps<T extends { id: string | number }> {
  item: T;
  /** `toggle` opens or closes the node. */
  renderNode(node: { item: T; toggle(): void }): ReactNode;
  toggle?(id: T["id"]): void;
}

function Item<T extends { id: string | number }>({ item, renderNode, toggle }: ItemProps<T>) {
  const styles = useStyles(createStyles);
  return (
    <View accessibilityLabel="treeList_view_item" style={styles.item}>
      <View style={styles.row}>{renderNode({ item, toggle: () => toggle?.(item.id) })}</View>
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  fill: { flex: 1 },
  item: { marginLeft: indent.l },
  row: { flexDirection: "row", marginRight: indent.l },
})) satisfies StyleFactory;
