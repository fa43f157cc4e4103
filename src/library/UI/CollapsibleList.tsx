import { type ReactNode, useState } from "react";
import { View } from "./View";

interface CollapsibleListProps<T> {
  items: readonly T[];
  /** The index restarts in the collapsible part, so take the key from the item. */
  renderItem(item: T, index: number): ReactNode;
  visibleItemsNumberWhenCollapsed: number;
  renderCollapseButton(state: { isCollapsed: boolean; setCollapsed(isCollapsed: boolean): void }): ReactNode;
  /** Applied whenever it changes. */
  isCollapsed?: boolean;
}

/** Shows the first items and collapses the others. */
export function CollapsibleList<T>({
  items,
  renderItem,
  visibleItemsNumberWhenCollapsed: visible,
  renderCollapseButton,
  isCollapsed: given,
}: CollapsibleListProps<T>) {
  const [isCollapsed, setCollapsed] = useState(given ?? true);
  const [lastGiven, setLastGiven] = useState(given);
  if (lastGiven !== given) {
    setLastGiven(given);
    if (given !== undefined) setCollapsed(given);
  }
  return (
    <>
      {items.slice(0, visible).map(renderItem)}
      <View collaps isShow={!isCollapsed}>
        {items.slice(visible).map(renderItem)}
      </View>
      {items.length > visible && renderCollapseButton({ isCollapsed, setCollapsed })}
    </>
  );
}
