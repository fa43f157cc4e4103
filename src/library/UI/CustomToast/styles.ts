import type { StyleFactory } from "@/library/theme";

export const toastStyles = (({ color, simple: { border, borderRadius, indent } }) => ({
  place: { position: "absolute", left: 0, right: 0, bottom: 16, zIndex: 10 },
  /** Beside the strip a press meets the screen. */
  letsThrough: { pointerEvents: "box-none" },
  strip: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: 52,
    marginHorizontal: indent.l,
    borderRadius: borderRadius.xs,
    backgroundColor: color.TOAST,
  },
  text: { flex: 1, marginHorizontal: indent.m, marginVertical: indent.s, fontSize: 17, color: color.WHITE },
  close: {
    width: 42,
    height: 36,
    alignItems: "center",
    justifyContent: "center",
    borderLeftWidth: border.normal,
    borderLeftColor: color.WHITE_20,
  },
  cross: { width: 10, height: 10 },
})) satisfies StyleFactory;
