import type { StyleFactory } from "@/library/theme";

export const markdownStyles = (({ color, simple: { fontFamily, fontSize, fontWeight, indent, lineHeight } }) => {
  const note = { fontSize: fontSize.mini, lineHeight: fontSize.mini + 3 };
  return {
    text: { fontSize: 17, lineHeight: lineHeight.l, color: color.TEXT, fontFamily: fontFamily.DOZaruDeduVudivod },
    heading1: { flexDirection: "row", fontSize: 24, lineHeight: 27 },
    heading2: { flexDirection: "row", fontSize: fontSize.big, lineHeight: fontSize.big + 3 },
    heading3: { flexDirection: "row", fontSize: fontSize.normal, lineHeight: lineHeight.l },
    heading4: { flexDirection: "row", fontSize: fontSize.medium, lineHeight: fontSize.medium + 2 },
    heading5: { flexDirection: "row", ...note },
    heading6: { flexDirection: "row", ...note, color: color.TERTIARY_TEXT, marginTop: indent.xs },
    link: { color: color.TEXT_LINK, textDecorationLine: "none", opacity: 1, fontWeight: fontWeight.semibold },
    strong: { fontFamily: fontFamily.RUVudoZezeZezizive },
    paragraph: {
      marginTop: 0,
      marginBottom: 0,
      flexDirection: "row",
      flexWrap: "wrap",
      alignItems: "flex-start",
      justifyContent: "flex-start",
      width: "100%",
    },
    image: { flex: 1, width: "100%", height: 100, maxHeight: 100, resizeMode: "contain" },
    blockquote: {
      backgroundColor: "transparent",
      borderLeftWidth: 0,
      marginLeft: 0,
      paddingHorizontal: 0,
      flexDirection: "row",
      ...note,
      color: color.TERTIARY_TEXT,
      marginTop: indent.xs,
    },
  };
}) satisfies StyleFactory;

/** Looks of what the house style says nothing of. */
export const plainStyles = (({ color, simple: { indent, border } }) => ({
  body: { flexShrink: 1 },
  em: { fontStyle: "italic" },
  s: { textDecorationLine: "line-through" },
  code_inline: { fontFamily: "monospace" },
  code_block: { fontFamily: "monospace" },
  fence: { fontFamily: "monospace" },
  list_item: { flexDirection: "row", marginTop: indent.xs },
  list_mark: { minWidth: 20 },
  list_body: { flex: 1 },
  hr: { height: border.normal, width: "100%", marginVertical: indent.s, backgroundColor: color.DUMMY },
  tr: { flexDirection: "row" },
  th: { flex: 1, padding: indent.xs, fontWeight: "600" },
  td: { flex: 1, padding: indent.xs },
  textgroup: { flexShrink: 1 },
})) satisfies StyleFactory;
