import type { StyleFactory } from "@/library/theme";

export const adsTagStyles = (({ color, simple: { indent, fontSize, lineHeight, fontFamily } }) => ({
  tag: {
    position: "absolute",
    top: indent.xs,
    right: indent.xs,
    height: 18,
    borderRadius: 9,
    paddingLeft: indent.xs + 2,
    paddingRight: indent.xs,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#F4F4F480",
    overflow: "hidden",
  },
  label: { fontSize: fontSize.xxs, lineHeight: lineHeight.xxs, color: "#272B3580" },
  icon: { width: 14, height: 14, marginLeft: indent.xxs },
  note: { marginTop: indent.m, marginHorizontal: indent.l, marginBottom: indent.xxxl },
  noteText: { fontSize: fontSize.s, fontFamily: fontFamily.DOZaruDeduVudivod, color: color.TEXT },
  portal: { position: "absolute", left: 0, right: 0, bottom: 0 },
})) satisfies StyleFactory;
