import type { StyleFactory } from "@/library/theme";

export const characteristicsStyles = (({ color, simple }) => {
  const { fontSize, fontWeight, lineHeight, indent, margin } = simple;
  const text = { fontSize: fontSize.m, lineHeight: lineHeight.m };
  return {
    section: { marginVertical: margin.big },
    header: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
    headerDummy: { maxWidth: 200 },
    gap: { height: indent.l },
    row: { marginBottom: indent.l },
    columns: { flexDirection: "row" },
    left: { flex: 1, paddingRight: indent.l },
    right: { flex: 1 },
    title: { ...text, fontWeight: fontWeight.regular, color: color.TERTIARY_TEXT },
    titleDummy: { maxWidth: 140 },
    value: { ...text, fontWeight: fontWeight.regular, color: color.TEXT },
    valueDummy: { width: 108 },
    flagged: { color: color.NOTIFY },
    label: { ...text, fontWeight: fontWeight.semibold, color: color.GREEN },
    more: { fontSize: 17, color: color.TEXT_LINK },
    moreButton: { marginTop: indent.s },
  };
}) satisfies StyleFactory;
