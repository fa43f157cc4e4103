import type { StyleFactory } from "@/library/theme";

export const markedTextStyles = (({ color, simple: { fontSize, fontWeight, lineHeight, indent } }) => {
  const line = {
    fontSize: fontSize.medium,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.regular,
    color: color.TEXT,
  };
  return {
    column: { flex: 1, justifyContent: "center" },
    underTag: { paddingTop: indent.m },
    whole: { flexShrink: 0 },
    rest: { flexShrink: 1, overflow: "hidden" },
    title: { ...line, fontWeight: fontWeight.semibold },
    mainText: line,
    button: {
      minWidth: 104,
      maxWidth: "100%",
      height: 24,
      marginTop: indent.xs,
      paddingHorizontal: indent.m,
      borderRadius: 12,
      alignSelf: "flex-start",
      justifyContent: "center",
      overflow: "hidden",
      backgroundColor: color.MAIN,
    },
    buttonText: { ...line, textAlign: "center", width: "100%", color: color.WHITE },
  };
}) satisfies StyleFactory;
