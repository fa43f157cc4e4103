import type { FlashListProps, FlashListRef } from "@shopify/flash-list";
import type { ReactElement, ReactNode, Ref } from "react";

export interface LayoutSize {
  width: number;
  height: number;
}

export type LayoutType = string | number;

/** The row that `renderHeader` draws. */
export const HEADER = { id: "mainHeader", type: "mainHeader" } as const;

export type RecyclerListHandle = FlashListRef<object>;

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

/** Positions count the header row, when there is one. */
export interface RecyclerListProps<T extends object> extends Passed {
  ref?: Ref<RecyclerListHandle>;
  /** A list changed in place isn't seen: give a new one. */
  data?: readonly T[];
  /** Another function draws all rows anew. */
  rowRenderer(type: LayoutType, item: T, index: number): ReactNode;
  /** Rows of one type take each other's place while scrolling. */
  getLayoutTypeForIndex?(index: number): LayoutType;
  /** Writes the size of a row into the record. Without it rows are as large as their content. */
  setLayoutForType?(type: LayoutType, size: LayoutSize, index: number): void;
  /** Whether a row has to be drawn anew. */
  isItemChanged?(before: T, now: T): boolean;
  /** Asked for the header row, too. */
  getStableId?(item: T): string;
  /** Draws a row that stands before all others. */
  renderHeader?(): ReactNode;
  /** Without it the header is as large as its content. */
  headerLayout?: LayoutSize;
  /** Draws what stands in place of a list without items. */
  renderEmpty?(): ReactNode;
  renderFooter?(): ReactElement | null;
  isHorizontal?: boolean;
  /** How far rows are built ahead of the visible part, in points. */
  renderAheadOffset?: number;
  scrollViewProps?: Passed;
}
