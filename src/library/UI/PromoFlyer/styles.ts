import type { StyleFactory } from "@/library/theme";

export const markedTextStyles = (({ color, simple: { fontSize, fontWeight, lineHeight, indent } }) => {
  const line = { fontSize: fontSize.medium, lineHeight: lineHeight.s, color: color.TEXT };
  return {
    column: { flex: 1, justifyContent: "center", alignItems: "flex-start" },
    overButton: { maxHeight: 3 * lineHeight.s, overflow: "hidden" },
    alone: { maxHeight: 5 * lineHeight.s, overflow: "hidden" },
    title: { ...line, fontWeight: fontWeight.semibold },
    mainText: line,
    button: {
      minWidth: 104,
      maxWidth: "100%",
      height: 24,
      marginTop: indent.xs,
      paddingHorizontal: indent.m,
      borderRadius: 12,
      alignItems: "center",
      justifyContent: "center",
      overflow: "hidden",
      backgroundColor: color.MAIN,
    },
    buttonText: { ...line, fontWeight: fontWeight.regular, color: color.WHITE },
  };
}) satisfies StyleFactory;
