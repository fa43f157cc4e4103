import type { StyleFactory } from "@/library/theme";

export const checkerStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  press: { justifyContent: "center" },
  row: { flexDirection: "row", alignItems: "center" },
  title: {
    flex: 1,
    fontSize: fontSize.m,
    color: color.TEXT,
    marginLeft: indent.s,
    marginTop: indent.xxs,
    marginRight: indent.l,
  },
  match: { fontWeight: fontWeight.semibold, color: color.MAIN },
})) satisfies StyleFactory;
