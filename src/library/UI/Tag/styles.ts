import type { StyleFactory } from "@/library/theme";

export const tagStyles = (({ simple: { borderRadius, indent, fontSize, lineHeight, fontFamily } }) => ({
  box: { borderRadius: borderRadius.xs, height: 24, flexDirection: "row", alignItems: "center" },
  basic: { paddingLeft: indent.xs, paddingRight: indent.s, overflow: "hidden" },
  withToolTip: { paddingHorizontal: indent.xs },
  gradient: { position: "absolute", top: 0, bottom: 0, left: 0, right: 0 },
  label: { fontSize: fontSize.s, lineHeight: lineHeight.s, fontFamily: fontFamily.DOZaruDeduVudivod },
  plainLabel: { fontSize: fontSize.s, lineHeight: 18 },
  /** Long labels end within the tag. */
  shrinking: { flexShrink: 1 },
  icon: { width: 24, height: 24, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;
