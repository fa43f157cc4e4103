import type { StyleFactory } from "@/library/theme";
import { colors } from "../colors";

export const cardAutoStyles = (({ color, simple, macro }) => {
  const { fontSize, fontWeight, lineHeight, indent, borderRadius } = simple;
  const small = { fontSize: fontSize.medium, color: color.TEXT };
  return {
    card: { marginBottom: 27 },
    fill: macro.absoluteFillObject,
    photoBlock: {
      marginHorizontal: indent.l,
      borderRadius: borderRadius.normal,
      overflow: "hidden",
      backgroundColor: color.IMAGE_DUMMY,
    },
    photo: { backgroundColor: color.IMAGE_DUMMY },
    center: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center" },
    dummyCar: { width: 68, height: 52 },
    dots: { position: "absolute", left: 0, right: 0, bottom: indent.s, alignItems: "center" },
    label: { position: "absolute", left: indent.s, top: indent.s, maxWidth: "80%" },
    commentReview: { position: "absolute", left: indent.s, top: 40, maxWidth: "80%" },
    bottomLeftCorner: { position: "absolute", left: indent.s, bottom: indent.s },
    topRightCorner: { position: "absolute", right: 0, top: 0 },
    notPublished: {
      ...macro.absoluteFillObject,
      alignItems: "center",
      justifyContent: "center",
      paddingHorizontal: indent.l,
      overflow: "hidden",
      backgroundColor: colors("#1A2329").appendAlpha(0.7),
    },
    notPublishedIcon: { width: 48, height: 48 },
    notPublishedText: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.WHITE, textAlign: "center" },
    content: { marginHorizontal: indent.l },
    nameRow: { flexDirection: "row", justifyContent: "flex-start" },
    name: {
      flexShrink: 1,
      marginTop: indent.s,
      fontSize: fontSize.normal,
      fontWeight: fontWeight.semibold,
      color: color.TEXT,
    },
    nameDummy: { flexGrow: 1 },
    newBadge: {
      width: 8,
      height: 8,
      marginTop: 12,
      marginLeft: indent.xs,
      borderRadius: 4,
      backgroundColor: color.NOTIFY,
    },
    // What doesn't fit beside the payment goes under it.
    priceRow: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", marginTop: indent.xs },
    price: { fontSize: fontSize.over, fontWeight: fontWeight.bold, lineHeight: lineHeight.xl, color: color.TEXT },
    priceDummy: { width: 100 },
    payment: { marginRight: indent.l },
    paymentWord: { fontSize: fontSize.medium, fontWeight: fontWeight.bold, marginBottom: indent.xxs },
    fullPrice: {
      alignSelf: "center",
      fontSize: fontSize.m,
      fontWeight: fontWeight.semibold,
      lineHeight: lineHeight.l,
      color: color.TEXT_MEDIUM,
    },
    characteristics: { ...small, minWidth: 69, marginTop: indent.s },
    note: { color: color.TERTIARY_TEXT },
    badges: {
      flexDirection: "row",
      flexWrap: "wrap",
      marginTop: indent.xs,
      // Else the gap behind the last tag of a row would take room from it.
      marginRight: -indent.s,
      borderRadius: borderRadius.normal,
      overflow: "hidden",
    },
    badge: { flexShrink: 1, marginTop: indent.xs, marginRight: indent.s },
    city: { ...small, marginTop: indent.s, color: color.TERTIARY_TEXT },
  };
}) satisfies StyleFactory;
