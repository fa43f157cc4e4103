import type { StyleFactory } from "@/library/theme";
import { Platform } from "@/services/Platform";

const flush = { marginTop: 0, marginBottom: 0 };

export const tagStyles = (({ color, simple: { fontFamily, fontSize, fontWeight, lineHeight, margin } }) => ({
  div: flush,
  span: flush,
  img: flush,
  h1: { ...flush, marginVertical: 0, fontSize: 20, color: color.TEXT, fontWeight: fontWeight.semibold },
  h2: { ...flush, marginVertical: 0, fontSize: 17, color: color.TEXT, fontWeight: fontWeight.semibold },
  b: { fontWeight: fontWeight.bold, opacity: 1 },
  small: {
    fontSize: fontSize.mini,
    lineHeight: fontSize.mini + (Platform.PlatformType.isAndroid ? 6 : 2),
    color: color.TERTIARY_TEXT,
  },
  a: { ...flush, textDecorationLine: "underline" },
  rawtext: {
    marginHorizontal: margin.normal,
    color: color.TEXT,
    fontSize: fontSize.normal,
    lineHeight: lineHeight.l,
    fontFamily: fontFamily.DOZaruDeduVudivod,
  },
})) satisfies StyleFactory;

export const classStyles = (({ simple: { margin, padding } }) => ({
  paddingHor: { paddingHorizontal: padding.normal },
  marginTopNormal: { marginTop: margin.normal },
  marginTopMini: { marginTop: margin.mini },
  marginBottomMini: { marginBottom: margin.mini },
  opacity: { opacity: 0.8 },
})) satisfies StyleFactory;

export const ownStyles = (({ simple: { indent } }) => ({
  row: { flexDirection: "row", alignItems: "center" },
  rowContent: { flexShrink: 1 },
  check: { width: 20, height: 20, marginRight: indent.s },
})) satisfies StyleFactory;
