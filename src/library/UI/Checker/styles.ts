import type { StyleFactory } from "@/library/theme";

export const checkerStyles = (({ color, simple: { fontWeight } }) => ({
  press: { justifyContent: "center" },
  row: { flexDirection: "row", alignItems: "center" },
  title: { flex: 1, fontSize: 16, color: color.TEXT, marginLeft: 8, marginTop: 2, marginRight: 16 },
  match: { fontWeight: fontWeight.semibold, color: color.MAIN },
})) satisfies StyleFactory;
