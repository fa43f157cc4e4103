import { type ReactNode, useState } from "react";
import { View } from "./View";

export interface CollapsibleListProps<T> {
  items: readonly T[];
  /** Positions start anew in the part that folds away, so keys have to come from the item. */
  renderItem(item: T, index: number): ReactNode;
  visibleItemsNumberWhenCollapsed: number;
  renderCollapseButton(state: { isCollapsed: boolean; setCollapsed(isCollapsed: boolean): void }): ReactNode;
  /** Taken over whenever it changes. */
  isCollapsed?: boolean;
}

/** Shows the first items and folds the others away. */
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
