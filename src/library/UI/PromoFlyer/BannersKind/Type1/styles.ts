import type { StyleFactory } from "@/library/theme";

export const type1Styles = (({ color, simple }, { width, screenSize }) => {
  const { fontSize, fontWeight, indent, borderRadius } = simple;
  const pictureWidth = width / 2.5;
  return {
    card: {
      height: 132,
      marginHorizontal: indent.l,
      marginBottom: indent.xl,
      borderRadius: borderRadius.normal,
      justifyContent: "flex-end",
      overflow: "hidden",
      backgroundColor: color.FLYER1_1,
    },
    picture: {
      position: "absolute",
      top: indent.l,
      right: indent.l,
      bottom: indent.l,
      minWidth: 60,
      minHeight: 60,
      width: pictureWidth - 28,
    },
    texts: {
      maxWidth: width - pictureWidth - 36,
      maxHeight: "100%",
      marginLeft: indent.l,
      paddingVertical: indent.m,
      alignItems: "flex-start",
      justifyContent: "flex-end",
    },
    titleOnly: { flex: 1, paddingTop: indent.l, justifyContent: "center" },
    title: { fontSize: screenSize < 5 ? 15 : 17, fontWeight: fontWeight.semibold, color: color.TEXT },
    mainText: { marginTop: indent.xxs, fontSize: fontSize.xs, opacity: simple.opacity.mini, color: color.TEXT },
    close: { position: "absolute", top: 0, right: 0, padding: indent.l },
    cross: { width: 12, height: 12 },
  };
}) satisfies StyleFactory;
