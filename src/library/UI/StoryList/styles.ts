import type { StyleFactory } from "@/library/theme";

const TILE = 104;

export const storyListStyles = (({
  color,
  simple: { fontSize, fontWeight, lineHeight, indent, borderRadius },
  macro,
}) => {
  const square = { width: TILE, height: TILE, borderRadius: borderRadius.normal };
  return {
    strip: { height: 128 },
    list: { flexGrow: 0 },
    content: { paddingHorizontal: indent.m, paddingTop: indent.s },
    place: { height: TILE, marginRight: indent.s },
    tile: { ...square, overflow: "hidden", backgroundColor: color.DUMMY },
    cover: { ...square, overflow: "hidden", backgroundColor: "white" },
    picture: square,
    viewed: { opacity: 0.5 },
    shade: { position: "absolute", left: 0, right: 0, bottom: 0, height: "60%" },
    label: {
      ...macro.absoluteFillObject,
      top: undefined,
      left: indent.s,
      right: indent.s,
      bottom: indent.s,
      fontSize: fontSize.xs,
      lineHeight: lineHeight.xs,
      fontWeight: fontWeight.semibold,
      color: color.WHITE,
    },
  };
}) satisfies StyleFactory;
