import type { StyleFactory } from "@/library/theme";
import { FLYER_HEIGHT } from "../Type4/styles";

export const type5Styles = (({ simple: { indent, borderRadius } }) => ({
  card: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    height: FLYER_HEIGHT,
    paddingLeft: indent.l,
    borderRadius: borderRadius.xl,
    overflow: "hidden",
    backgroundColor: "#edfcf5",
  },
  picture: { width: 40, height: 40, marginRight: indent.l },
  arrow: { width: 24, height: 24, marginLeft: indent.s, marginRight: indent.l },
  close: { position: "absolute", top: 0, right: indent.l, padding: indent.xs },
  cross: { width: 24, height: 24 },
  adsTag: { right: indent.s },
})) satisfies StyleFactory;
