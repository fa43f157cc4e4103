import type { StyleFactory } from "@/library/theme";
import { FLYER_HEIGHT } from "../../styles";

export const dummyStyles = (({ color, simple: { indent, borderRadius } }) => ({
  card: {
    height: FLYER_HEIGHT,
    marginHorizontal: indent.l,
    marginBottom: indent.xl,
    borderRadius: borderRadius.normal,
    backgroundColor: color.DUMMY,
  },
})) satisfies StyleFactory;
