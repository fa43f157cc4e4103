import type { StyleFactory } from "@/library/theme";
import { PALE_GREEN } from "../../styles";

export const type2Styles = (({ color, simple }, { screenSize }) => {
  const { fontSize, fontWeight, lineHeight, indent, borderRadius } = simple;
  const line = { fontSize: fontSize.medium, lineHeight: lineHeight.s };
  return {
    card: {
      flexDirection: "row",
      maxHeight: 124,
      marginHorizontal: indent.l,
      paddingVertical: indent.l,
      paddingLeft: screenSize < 5 ? indent.s : indent.l,
      borderRadius: borderRadius.normal,
      overflow: "hidden",
      backgroundColor: PALE_GREEN,
    },
    picture: { width: 52, minHeight: 40, marginRight: indent.m },
    texts: { flex: 1, marginRight: 40, justifyContent: "center" },
    title: { ...line, fontWeight: fontWeight.semibold, color: color.TEXT },
    // The tag reaches farther into the card than the tools.
    besideTag: { marginRight: 32 },
    mainText: { ...line, fontWeight: fontWeight.regular, color: color.SECONDARY_TEXT },
    link: { ...line, marginTop: indent.xxs, fontWeight: fontWeight.semibold, color: color.MAIN },
    tools: {
      position: "absolute",
      top: indent.l,
      right: indent.l,
      bottom: indent.l,
      alignItems: "flex-end",
      justifyContent: "space-between",
    },
    slot: { width: 12, height: 12 },
    // The finger gets more room than the layout does.
    close: { padding: indent.m, margin: -indent.m },
  };
}) satisfies StyleFactory;
