import type { ReactNode } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { View } from "../View";

export interface ItemProps<T extends { id: string | number }> {
  item: T;
  /** `toggle` opens and closes the node. */
  renderNode(node: { item: T; toggle(): void }): ReactNode;
  toggle(id: T["id"]): void;
}

export function Item<T extends { id: string | number }>({ item, renderNode, toggle }: ItemProps<T>) {
  const styles = useStyles(itemStyles);
  return (
    <View late isShow duration={100} accessibilityLabel="treeList_view_item" style={styles.box}>
      <View style={styles.row}>{renderNode({ item, toggle: () => toggle(item.id) })}</View>
    </View>
  );
}

const itemStyles = (({ simple: { indent } }) => ({
  box: { marginLeft: indent.l },
  row: { flexDirection: "row", marginRight: indent.l },
})) satisfies StyleFactory;
