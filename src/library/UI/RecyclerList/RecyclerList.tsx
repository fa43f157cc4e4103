import { lazy, Suspense } from "react";
import { untilLoaded } from "@/library/Utils/timing";
import type { RecyclerListProps } from "./types";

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
