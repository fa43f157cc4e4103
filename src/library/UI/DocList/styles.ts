import type { StyleFactory } from "@/library/theme";

export const docListStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  screen: { flex: 1 },
  // The panel with the button lies over the end.
  content: { paddingHorizontal: indent.l, paddingBottom: 120 },
  picture: { width: 200, height: 156, marginTop: indent.xl, alignSelf: "center" },
  title: { textAlign: "center", fontSize: fontSize.big, fontWeight: fontWeight.semibold, color: color.TEXT },
  invitation: {
    marginTop: indent.xs,
    marginBottom: indent.xl,
    textAlign: "center",
    fontSize: fontSize.normal,
    lineHeight: lineHeight.l,
    color: color.SECONDARY_TEXT,
  },
  notes: { alignItems: "flex-start", marginBottom: indent.s },
  row: { flexDirection: "row", marginBottom: indent.s },
  largeIcon: { width: 40, height: 40 },
  afterLarge: { marginLeft: indent.s },
  afterSmall: { marginLeft: indent.xxs },
})) satisfies StyleFactory;

export const inputStyles = (({ color, macro, simple: { borderRadius, fontSize, indent } }) => ({
  tile: { borderRadius: borderRadius.normal, overflow: "hidden", backgroundColor: "#f4f4f9" },
  empty: { width: "100%", height: "100%", alignItems: "center", justifyContent: "center" },
  emptyIcon: { width: 24, height: 24, marginBottom: indent.xs },
  caption: { textAlign: "center", fontSize: fontSize.mini, color: color.MAIN },
  photoButton: { width: "100%", height: "100%" },
  photo: { width: "100%", height: "100%" },
  // Only the circle in it takes presses.
  center: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center", pointerEvents: "box-none" },
  circle: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#0008",
  },
  cross: { width: 24, height: 24 },
  corner: { position: "absolute", top: 0, right: 0 },
  cornerIcon: { width: 32, height: 32 },
  notice: { position: "absolute", top: 6, right: 6, width: 20, height: 20 },
})) satisfies StyleFactory;

export const selectorStyles = (({ color, simple: { indent } }) => ({
  sheet: { minHeight: 160, paddingBottom: indent.l },
  choices: { flexDirection: "row" },
  choice: { flex: 1, alignItems: "center", paddingVertical: indent.s },
  icon: { width: 40, height: 40 },
  caption: { fontSize: 17, color: color.TEXT },
})) satisfies StyleFactory;
