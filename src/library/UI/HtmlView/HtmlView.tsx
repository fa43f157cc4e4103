import { lazy, Suspense } from "react";
import { untilLoaded } from "@/library/Utils/timing";
import type { HtmlViewProps } from "./types";

const Markup = lazy(async () => ({ default: (await untilLoaded(() => import("./Markup"))).Markup }));

/** Draws markup as texts and views. The parser is loaded when the first markup is shown. */
export function HtmlView(props: HtmlViewProps) {
  return (
    <Suspense fallback={null}>
      <Markup {...props} />
    </Suspense>
  );
}
