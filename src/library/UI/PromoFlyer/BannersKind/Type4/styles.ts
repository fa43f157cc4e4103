import type { StyleFactory } from "@/library/theme";

export const FLYER_HEIGHT = 98;

export const type4Styles = (({ simple: { indent, borderRadius } }) => ({
  card: {
    flexDirection: "row",
    justifyContent: "space-between",
    height: FLYER_HEIGHT,
    paddingLeft: indent.l,
    borderRadius: borderRadius.xl,
    overflow: "hidden",
    backgroundColor: "#edfcf5",
  },
  // However wide it is, the texts keep some room.
  picture: { height: FLYER_HEIGHT, maxWidth: "70%", marginLeft: indent.s },
  close: { position: "absolute", top: 0, right: 0, padding: indent.xs },
  cross: { width: 24, height: 24 },
  adsTag: { right: indent.s },
})) satisfies StyleFactory;
