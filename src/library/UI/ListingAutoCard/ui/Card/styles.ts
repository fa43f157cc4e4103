/*
 * Builds the one table of styles that the parts of the card share, out of the theme's colours and
 * sizes. Components pass cardStyles to useStyles and pick entries by name. Some entries serve
 * several places, such as fill for slides and for the buttons around them, so check every user
 * before changing one.
 */
import type { StyleFactory } from "@/library/theme";

/**
 * Height of the footer's row and the base of its buttons' size. With an indent.s of 8,
 * footerButton measures 24 + 2 * 8 = 40 points each way, and its margin of -8 on each side brings
 * the room it takes back to 24, so the row doesn't grow.
 */
export const FOOTER_HEIGHT = 24;

export const cardStyles = (({ color, simple, macro }) => {
  const { border, borderRadius, fontFamily, fontSize, fontWeight, indent, lineHeight } = simple;
  // Shared by the text and the label of a characteristic, which differ in colour and typeface;
  // both may shrink when their row is too narrow.
  const characteristic = { flexShrink: 1, fontSize: fontSize.s, lineHeight: lineHeight.s };
  // The layers above the photos differ in how they treat touches: over lets them through itself
  // but its children still get them, while dots and veil let them through together with their
  // children, so the card below can still be scrolled and pressed. The card's hidden overflow is
  // what cuts the photos to its rounded corners.
  return {
    card: { backgroundColor: color.WHITE, borderRadius: borderRadius.l, overflow: "hidden" },
    // The mark of the keyboard's focus stays within the card.
    pressable: { outlineOffset: -3 },
    body: { paddingHorizontal: indent.l, paddingVertical: indent.s },
    title: { fontSize: fontSize.m, lineHeight: lineHeight.m, color: color.TEXT },
    price: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
    pricePrefix: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.TEXT },

    characteristics: { flexDirection: "row", flexWrap: "wrap", rowGap: indent.xs },
    placeholders: { gap: indent.xs },
    half: { width: "50%", paddingRight: indent.xs },
    characteristicRow: { flexDirection: "row", alignItems: "center", gap: indent.xs },
    characteristicText: { ...characteristic, color: color.GRAY_DEEP },
    characteristicLabel: { ...characteristic, color: color.GREEN, fontFamily: fontFamily.RUVudoZezeZezizive },

    footer: { flexDirection: "row", alignItems: "center", gap: indent.xs, height: FOOTER_HEIGHT },
    footerText: { fontSize: fontSize.xs, lineHeight: lineHeight.xs, color: color.GRAY_DEEP },
    shrinking: { flexShrink: 1 },
    // A finger hits it from 8 points around, and its neighbours don't notice.
    footerButton: {
      width: FOOTER_HEIGHT + 2 * indent.s,
      height: FOOTER_HEIGHT + 2 * indent.s,
      margin: -indent.s,
      alignItems: "center",
      justifyContent: "center",
    },

    slides: { backgroundColor: color.IMAGE_DUMMY },
    fill: { width: "100%", height: "100%" },
    loading: { width: "100%", height: "100%", backgroundColor: color.GRAY_LIGHT },
    over: { ...macro.absoluteFillObject, pointerEvents: "box-none" },
    dots: { position: "absolute", left: 0, right: 0, bottom: indent.l, alignItems: "center", pointerEvents: "none" },
    dot: { backgroundColor: color.WHITE, borderWidth: border.normal, borderColor: color.GRAY_SEMILIGHT },

    label: { height: 20, maxWidth: "100%", borderRadius: borderRadius.s },
    labels: { alignItems: "flex-start", gap: indent.s },
    veil: { ...macro.absoluteFillObject, backgroundColor: "rgba(255, 255, 255, 0.6)", pointerEvents: "none" },
    veilLabel: { width: "100%", alignItems: "center", justifyContent: "center" },
    videoTag: {
      padding: indent.xs,
      borderWidth: border.normal,
      borderColor: color.BORDER_ACTION_BUTTON,
      borderRadius: 4,
      backgroundColor: color.BACKGROUND,
    },
  };
}) satisfies StyleFactory;
