import type { StyleFactory } from "@/library/theme";

export const builderStyles = (({
  color,
  view,
  simple: { borderRadius, fontSize, fontWeight, indent, lineHeight },
}) => ({
  card: { padding: indent.l, borderRadius: borderRadius.xs, overflow: "hidden" },
  back: view.filledPicture,
  row: { flexDirection: "row" },
  item: { alignItems: "center" },
  icon: { width: 20, height: 20, marginRight: indent.xxs },
  itemText: { flexShrink: 1 },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.WHITE },
  caption: { fontSize: fontSize.xs, lineHeight: lineHeight.xs, color: color.WHITE },
  button: { height: 24, paddingHorizontal: 20 },
  buttonText: { fontSize: fontSize.s, lineHeight: lineHeight.s, fontWeight: fontWeight.regular, color: color.WHITE },
})) satisfies StyleFactory;
