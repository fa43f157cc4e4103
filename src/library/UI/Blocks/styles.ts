import type { StyleFactory } from "@/library/theme";

export const blockStyles = (({ color, simple }, { screenSize }) => {
  const { border, borderRadius, fontSize, fontWeight, indent, itemHeight } = simple;
  const isRoomy = screenSize >= 5;
  const icon = isRoomy ? 20 : 16;
  return {
    flyer: { marginTop: indent.l, marginHorizontal: indent.l, marginBottom: 0 },

    info: { flexDirection: "row", marginTop: indent.l, marginHorizontal: indent.l },
    infoCard: {
      marginTop: indent.s,
      alignItems: "center",
      borderRadius: borderRadius.normal,
      paddingLeft: isRoomy ? indent.l : indent.s,
      paddingRight: isRoomy ? indent.l : indent.m,
      paddingVertical: isRoomy ? indent.m : indent.s,
    },
    infoIcon: { width: icon, height: icon, marginRight: indent.s },
    infoBody: { flex: 1 },
    infoTitle: { fontSize: fontSize.normal, lineHeight: 19, fontWeight: fontWeight.regular, color: color.TEXT },
    infoText: { opacity: 0.8 },
    smallText: { fontSize: fontSize.medium, lineHeight: 17, fontWeight: fontWeight.regular, color: color.TEXT },
    belowTitle: { marginTop: indent.xs },
    badge: {
      width: 20,
      height: 20,
      marginRight: indent.s,
      borderRadius: 10,
      alignItems: "center",
      justifyContent: "center",
    },
    badgePicture: { width: 20, height: 20 },
    filledBadge: { backgroundColor: color.MAIN },
    badgeText: { fontSize: fontSize.medium, fontWeight: fontWeight.semibold, color: color.WHITE },

    title: { flexDirection: "row", marginTop: indent.l, marginHorizontal: indent.l },
    titleText: { fontSize: fontSize.big, fontWeight: fontWeight.semibold, color: color.TEXT },

    hint: { marginHorizontal: indent.l, marginTop: indent.s },
    hintCenter: { alignItems: "center", paddingHorizontal: indent.l },
    hintText: { fontSize: fontSize.mini, fontWeight: fontWeight.regular, color: color.TERTIARY_TEXT },
    hintLink: { color: color.TEXT_LINK, fontWeight: fontWeight.semibold, textDecorationLine: "none" },

    bannerBack: { position: "absolute", top: 0, bottom: 0, right: 0, width: 63, height: 66 },
    banner: {
      flexDirection: "row",
      alignItems: "center",
      paddingHorizontal: indent.l,
      marginVertical: indent.s,
    },
    bannerIcon: { width: 24, height: 24, marginRight: indent.s },
    bannerTexts: { flex: 1 },

    button: { height: itemHeight.m, minHeight: itemHeight.m, justifyContent: "center", marginTop: indent.l },
    buttonText: { fontSize: fontSize.normal, fontWeight: fontWeight.regular },

    image: { alignItems: "center", justifyContent: "center" },
    remoteImage: { marginTop: indent.l },
    picture: { width: "100%", height: 88 },

    separator: { marginHorizontal: indent.l, marginTop: indent.s },
    line: { borderBottomWidth: border.normal, borderColor: color.DIVIDER },

    dynamic: { marginTop: indent.l, marginHorizontal: indent.l },
    dynamicRow: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
    dynamicLabel: { flexDirection: "row", alignItems: "center", flexShrink: 1, marginRight: indent.s },
    dynamicValue: { flexDirection: "row", alignItems: "center" },
  };
}) satisfies StyleFactory;
