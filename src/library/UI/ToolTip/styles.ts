import type { StyleFactory } from "@/library/theme";

export const toolTipStyles = (({ simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  // The finger gets more room than the layout does.
  button: { padding: indent.s, marginTop: -indent.s, marginBottom: -indent.s, marginRight: -indent.s },
  question: { width: 14, height: 14 },
  content: { marginHorizontal: indent.l, marginBottom: indent.l },
  // Markup has margins of its own, as wide as these.
  html: { marginHorizontal: -indent.l },
  titled: { marginTop: 10 },
  title: { fontWeight: fontWeight.semibold, fontSize: fontSize.big, lineHeight: lineHeight.l, marginBottom: 20 },
  description: {
    fontWeight: fontWeight.regular,
    fontSize: fontSize.normal,
    lineHeight: lineHeight.l,
    paddingBottom: 30,
  },
})) satisfies StyleFactory;

export const explanationStyles = (({ color, simple: { fontFamily, fontSize, fontWeight, indent } }) => {
  const row = { marginTop: indent.s, flexDirection: "row" } as const;
  return {
    heading1: {
      ...row,
      fontSize: fontSize.l,
      lineHeight: fontSize.l,
      fontFamily: fontFamily.RUVudoZezeZezizive,
    },
    heading2: { ...row, fontSize: fontSize.big, lineHeight: fontSize.big + 3 },
    heading6: {
      ...row,
      fontWeight: fontWeight.regular,
      fontSize: fontSize.xs,
      lineHeight: fontSize.xs + 3,
      color: color.TERTIARY_TEXT,
    },
    paragraph: {
      marginTop: indent.s,
      marginBottom: 0,
      flexWrap: "wrap",
      flexDirection: "row",
      alignItems: "flex-start",
      justifyContent: "flex-start",
      width: "100%",
      fontFamily: fontFamily.DOZaruDeduVudivod,
    },
  };
}) satisfies StyleFactory;
