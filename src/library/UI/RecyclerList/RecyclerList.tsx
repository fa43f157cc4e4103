import type { FlashListProps, FlashListRef } from "@shopify/flash-list";
import { lazy, type ReactElement, type ReactNode, type Ref, Suspense } from "react";
import { untilLoaded } from "@/library/Utils/timing";

export interface LayoutSize {
  width: number;
  height: number;
}

export type LayoutType = string | number;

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

const Rows = lazy(async () => ({ default: (await untilLoaded(() => import("./Rows"))).Rows }));

/** A long list that keeps only the rows around its visible part. What it stands on is loaded with the first one. */
export function RecyclerList<T extends object>(props: RecyclerListProps<T>) {
  if (!props.data?.length) return props.renderEmpty?.() ?? null;
  return (
    <Suspense fallback={null}>
      <Rows {...props} />
    </Suspense>
  );
}
