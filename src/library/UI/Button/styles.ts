import type { StyleFactory } from "@/library/theme";

export const buttonStyles = (({ simple, color, macro, view }) => {
  const { fontSize, fontWeight, itemHeight, borderRadius, border, padding, margin } = simple;
  const label = { fontSize: fontSize.normal, textAlign: "center" } as const;
  const box = {
    alignSelf: "stretch",
    alignItems: "center",
    justifyContent: "center",
    height: itemHeight.normal,
    paddingHorizontal: padding.normal,
    borderRadius: borderRadius.xl,
  } as const;
  return {
    fullG: {
      ...box,
      height: itemHeight.big,
      borderRadius: borderRadius.s,
      overflow: "hidden",
      backgroundColor: color.BLUE,
    },
    fullGLabel: { ...label, fontWeight: fontWeight.semibold, color: color.WHITE },
    fullGLoad: {
      ...macro.absoluteFillObject,
      bottom: undefined,
      top: 8,
      height: itemHeight.big,
      alignItems: "center",
    },
    simple: { flexDirection: "row" },
    simpleLabel: { ...label, color: color.BLUE_BTN_SIMPLE },
    full: { ...box, overflow: "hidden", backgroundColor: color.MAIN },
    fullScale: { ...box, backgroundColor: color.MAIN },
    growing: { height: "auto", minHeight: itemHeight.normal, paddingVertical: margin.nano },
    mainLabel: { ...label, flexShrink: 1, fontWeight: fontWeight.regular, color: color.WHITE },
    subLabel: { textAlign: "center", fontSize: fontSize.mini, color: color.WHITE },
    around: { ...box, borderWidth: border.normal, borderColor: color.GRAY_BORDER },
    aroundLabel: { ...label, flexShrink: 1, fontWeight: fontWeight.semibold, color: color.TEXT },
    row: { maxWidth: "100%", flexDirection: "row", alignItems: "center", justifyContent: "center" },
    labels: { flexShrink: 1 },
    icon: { width: 16, height: 16 },
    iconBefore: { marginRight: margin.mini },
    iconAfter: { marginLeft: margin.mini },
    fill: view.filledPicture,
    dimmed: { opacity: 0.7 },
    hidden: { opacity: 0 },
  };
}) satisfies StyleFactory;
