import type { FlashListProps, FlashListRef } from "@shopify/flash-list";
import { type ComponentType, type ReactElement, type ReactNode, type Ref, useEffect, useState } from "react";
import { untilLoaded } from "@/library/Utils/timing";

export interface LayoutSize {
  width: number;
  height: number;
}

export type LayoutType = string | number;

type RecyclerListHandle = FlashListRef<object>;

type Passed = Omit<
  FlashListProps<object>,
  | "data"
  | "extraData"
  | "renderItem"
  | "keyExtractor"
  | "getItemType"
  | "horizontal"
  | "drawDistance"
  | "ListHeaderComponent"
  | "ListEmptyComponent"
  | "ListFooterComponent"
>;

/** Indexes include the header row, if there is one. */
export interface RecyclerListProps<T extends object> extends Passed {
  ref?: Ref<RecyclerListHandle>;
  /** Pass a new array: changes in place aren't noticed. */
  data?: readonly T[];
  /** A new function re-renders all rows. */
  rowRenderer(type: LayoutType, item: T, index: number): ReactNode;
  /** Rows of the same type are recycled into each other. */
  getLayoutTypeForIndex?(index: number): LayoutType;
  /** Writes the size of a row into `size`. Without it rows are as large as their content. */
  setLayoutForType?(type: LayoutType, size: LayoutSize, index: number): void;
  /** Whether a row has to re-render. */
  isItemChanged?(before: T, now: T): boolean;
  /** Also called for the header row. */
  getStableId?(item: T): string;
  /** Draws the first row, before all others. */
  renderHeader?(): ReactNode;
  /** Without it the header is as large as its content. */
  headerLayout?: LayoutSize;
  /** Drawn instead of an empty list. */
  renderEmpty?(): ReactNode;
  renderFooter?(): ReactElement | null;
  isHorizontal?: boolean;
  /** How far ahead of the visible part rows are rendered, in points. */
  renderAheadOffset?: number;
  /** Ends the list at the keyboard, which stays open while its rows are pressed. */
  keyboardScrolling?: boolean;
  scrollViewProps?: Passed;
}

let Rows: ComponentType<RecyclerListProps<object>> | undefined;

/** Fetches the list library. Where this is done ahead, the first list stands at once. */
export async function prepareRecyclerList(): Promise<void> {
  ({ Rows } = await untilLoaded(() => import("./Rows")));
}

/** A long list that mounts only the rows around its visible part. */
export function RecyclerList<T extends object>(props: RecyclerListProps<T>) {
  const [Ready, setReady] = useState(() => Rows);
  useEffect(() => {
    if (!Ready) void prepareRecyclerList().then(() => setReady(() => Rows));
  }, [Ready]);
  if (!props.data?.length) return props.renderEmpty?.() ?? null;
  return Ready ? <Ready {...props} /> : null;
}
