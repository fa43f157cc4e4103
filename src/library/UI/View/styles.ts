import type { StyleFactory } from "@/library/theme";

export const sweepStyles = (() => ({
  box: { overflow: "hidden" },
  band: { position: "absolute", top: 0, bottom: 0, left: 0, width: 300 },
  fill: { flex: 1 },
})) satisfies StyleFactory;
