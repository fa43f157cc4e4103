import type { StyleFactory, ThemeRecord } from "@/library/theme";

/** What lies under the texts of most layouts when their colours don't say otherwise. */
export const PALE_GREEN = "#edfcf5";

export const FLYER_HEIGHT = 98;

/** The ground of the low layouts, and where the advertiser's tag stands on it. */
export const lowCard = ({ simple: { borderRadius, indent } }: ThemeRecord) =>
  ({
    card: {
      flexDirection: "row",
      justifyContent: "space-between",
      height: FLYER_HEIGHT,
      paddingLeft: indent.l,
      borderRadius: borderRadius.xl,
      overflow: "hidden",
      backgroundColor: PALE_GREEN,
    },
    adsTag: { right: indent.s },
  }) as const;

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
