import { lazy, Suspense } from "react";
import { sleep } from "@/library/Utils/timing";
import type { RecyclerListProps } from "./types";

const RETRY_MS = 1000;

/** Tried again until it arrives: a list that comes late is better than a screen that breaks. */
async function loadRows(): Promise<{ default: typeof import("./Rows").Rows }> {
  try {
    return { default: (await import("./Rows")).Rows };
  } catch {
    await sleep(RETRY_MS);
    return loadRows();
  }
}

const Rows = lazy(loadRows);

/** A long list that keeps only the rows around its visible part. What it stands on is loaded with the first one. */
export function RecyclerList<T extends object>(props: RecyclerListProps<T>) {
  if (!props.data?.length) return props.renderEmpty?.() ?? null;
  return (
    <Suspense fallback={null}>
      <Rows {...props} />
    </Suspense>
  );
}
