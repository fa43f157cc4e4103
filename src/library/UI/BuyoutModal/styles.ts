import type { StyleFactory } from "@/library/theme";

export const buyoutStyles = (({ color, macro, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  loading: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center" },
  info: { paddingHorizontal: indent.l },
  picture: { alignSelf: "center", maxWidth: "100%" },
  title: {
    marginTop: indent.l,
    fontSize: fontSize.l,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  point: { flexDirection: "row", marginTop: indent.l },
  mark: { width: 24, height: 24, marginRight: indent.m },
  pointTexts: { flex: 1 },
  pointTitle: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.TEXT },
  pointText: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.regular, color: color.TEXT },
  button: { marginTop: indent.xl },
})) satisfies StyleFactory;
