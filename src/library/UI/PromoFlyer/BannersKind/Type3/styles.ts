import type { StyleFactory } from "@/library/theme";
import { PALE_GREEN } from "../../styles";

export const type3Styles = (({ color, simple: { fontSize, fontWeight, indent, borderRadius, opacity } }) => ({
  card: {
    marginHorizontal: indent.l,
    padding: indent.l,
    borderRadius: borderRadius.normal,
    overflow: "hidden",
    backgroundColor: PALE_GREEN,
  },
  row: { flexDirection: "row", justifyContent: "space-between" },
  texts: { flexShrink: 1 },
  title: { maxWidth: 220, fontSize: fontSize.medium, fontWeight: fontWeight.semibold, color: color.TEXT },
  mainText: { marginTop: indent.xs, fontSize: fontSize.xs, opacity: opacity.mini, color: color.TEXT },
  picture: { width: 40, height: 40, marginLeft: indent.s },
  button: {
    height: 40,
    marginTop: indent.m,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.MAIN,
  },
  buttonText: { fontSize: fontSize.normal, fontWeight: fontWeight.regular, color: color.WHITE },
})) satisfies StyleFactory;
