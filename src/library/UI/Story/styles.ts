import type { StyleFactory } from "@/library/theme";

/** Else a browser takes the finger's way for scrolling, and a long press for marking. */
const dragged: Record<string, unknown> = { touchAction: "none", userSelect: "none" };

export const storyStyles = (({ color, simple: { fontSize, fontWeight, indent, borderRadius }, macro }) => ({
  viewer: { ...macro.absoluteFillObject, overflow: "hidden", ...dragged },
  fill: macro.absoluteFillObject,
  backdrop: { ...macro.absoluteFillObject, backgroundColor: "rgba(0,0,0,0.9)" },
  loading: {
    ...macro.absoluteFillObject,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.GRADIENT,
  },
  page: { position: "absolute", top: 0, bottom: 0, overflow: "hidden" },
  hidden: { opacity: 0 },
  shade: { position: "absolute", top: 0, left: 0, right: 0, height: 96 },
  taps: { ...macro.absoluteFillObject, flexDirection: "row" },
  back: { width: "31.25%" },
  forward: { flex: 1 },
  segments: { flexDirection: "row", justifyContent: "center", paddingTop: indent.s },
  segment: {
    height: 4,
    marginHorizontal: 1,
    borderRadius: borderRadius.xxs,
    overflow: "hidden",
    backgroundColor: "rgba(255,255,255,0.5)",
  },
  segmentFill: { ...macro.absoluteFillObject, borderRadius: borderRadius.xxs, backgroundColor: color.WHITE },
  tools: { flexDirection: "row", justifyContent: "flex-end" },
  close: { padding: indent.l },
  cross: { width: 16, height: 16 },
  adsTag: { left: indent.xs, right: "auto", top: 14 },
  buttonPlace: { position: "absolute", left: 20, right: 20, alignItems: "center" },
  button: {
    maxWidth: "100%",
    minHeight: 40,
    paddingVertical: indent.s,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    justifyContent: "center",
    backgroundColor: color.WHITE,
  },
  buttonText: { fontSize: fontSize.normal, fontWeight: fontWeight.semibold, color: color.TEXT, textAlign: "center" },
})) satisfies StyleFactory;
