/*
 * Builds the styles of the slider and its hint from the theme, as factories for `useStyles`. The
 * live slider and its placeholder share `sliderStyles`, which keeps their layouts alike. From
 * `selected`, `dummySelected` and `unselected` only the background color is read, to be passed to
 * the control.
 */
import type { StyleFactory } from "@/library/theme";

export const sliderStyles = ((
  { color, simple: { border, borderRadius, fontSize, indent, lineHeight } },
  { diagonal },
) => ({
  disabled: { opacity: 0.75, pointerEvents: "none" },
  top: { flexDirection: "row", alignItems: "center", marginBottom: indent.s },
  titles: { flex: 1, marginRight: indent.s },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m },
  box: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "flex-end",
    minWidth: 120,
    maxWidth: "60%",
    height: diagonal.m ? 40 : 32,
    paddingHorizontal: indent.s,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.xs,
  },
  field: { flexGrow: 1, flexShrink: 1, padding: 0, fontSize: fontSize.m, textAlign: "right" },
  symbol: { marginLeft: indent.xs, fontSize: fontSize.m },
  selected: { backgroundColor: color.MAIN },
  dummySelected: { backgroundColor: color.MAIN_LIGHT },
  unselected: { backgroundColor: "#D7DCE1" },
  thumb: { backgroundColor: color.BACKGROUND },
  bars: { flexDirection: "row", gap: indent.s, marginTop: indent.xs },
  bar: { flexShrink: 1, minWidth: "40%", fontSize: fontSize.s },
})) satisfies StyleFactory;

/**
 * `mark` lies outside the layout and reaches 2 points past the bound on either side, so showing it
 * moves no words. The line may wrap where the titles column is narrow.
 */
export const hintStyles = (({ color, simple: { fontSize, lineHeight } }) => ({
  line: { flexDirection: "row", flexWrap: "wrap" },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
  mark: { position: "absolute", top: 0, bottom: 0, left: -2, right: -2, borderRadius: 6, backgroundColor: "#e4e4e9" },
})) satisfies StyleFactory;
