import type { StyleFactory } from "@/library/theme";

export const toolTipStyles = (({ simple: { fontSize, fontWeight } }) => ({
  // The finger gets more room than the layout does.
  button: { padding: 8, marginTop: -8, marginBottom: -8, marginRight: -8 },
  question: { width: 14, height: 14 },
  content: { marginHorizontal: 16, marginBottom: 16 },
  // Markup has margins of its own, as wide as these.
  html: { marginHorizontal: -16 },
  titled: { marginTop: 10 },
  title: { fontWeight: fontWeight.semibold, fontSize: fontSize.big, lineHeight: 24, marginBottom: 20 },
  description: { fontWeight: fontWeight.regular, fontSize: fontSize.normal, lineHeight: 24, paddingBottom: 30 },
})) satisfies StyleFactory;

export const explanationStyles = (({ color, simple: { fontSize, fontWeight, fontFamily } }) => {
  const row = { marginTop: 8, flexDirection: "row" } as const;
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
      marginTop: 8,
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
