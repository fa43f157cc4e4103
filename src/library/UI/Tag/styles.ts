import type { StyleFactory } from "@/library/theme";

export const tagStyles = (({ macro, simple: { borderRadius, indent, fontSize, lineHeight, fontFamily } }) => ({
  box: { borderRadius: borderRadius.xs, height: 24, flexDirection: "row", alignItems: "center" },
  basic: { paddingLeft: indent.xs, paddingRight: indent.s, overflow: "hidden" },
  withToolTip: { paddingHorizontal: indent.xs },
  gradient: macro.absoluteFillObject,
  label: { fontSize: fontSize.s, lineHeight: lineHeight.s, fontFamily: fontFamily.DOZaruDeduVudivod },
  plainLabel: { fontSize: fontSize.s, lineHeight: lineHeight.s },
  /** Long labels end within the tag. */
  shrinking: { flexShrink: 1 },
  icon: { width: 24, height: 24, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;
