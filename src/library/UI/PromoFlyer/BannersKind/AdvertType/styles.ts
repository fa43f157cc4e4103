import type { StyleFactory } from "@/library/theme";

export const advertStyles = (({ color, simple, view, macro }) => {
  const { fontSize, fontWeight, lineHeight, indent, borderRadius } = simple;
  return {
    place: { marginVertical: indent.m, marginHorizontal: indent.l, borderRadius: borderRadius.normal },
    card: {
      minHeight: 112,
      maxHeight: 124,
      paddingLeft: indent.l,
      paddingVertical: indent.m,
      borderRadius: borderRadius.normal,
      ...view.shadow,
    },
    background: { ...macro.absoluteFillObject, borderRadius: borderRadius.normal, overflow: "hidden" },
    fill: macro.absoluteFillObject,
    texts: { flexGrow: 1, maxWidth: "70%", alignItems: "flex-start", justifyContent: "space-between" },
    mainText: {
      fontSize: fontSize.normal,
      fontWeight: fontWeight.regular,
      lineHeight: lineHeight.m,
      color: color.WHITE,
    },
    close: { position: "absolute", top: 0, right: 0, padding: indent.s },
  };
}) satisfies StyleFactory;
