import type { StyleFactory } from "@/library/theme";

export const imageStyles = (({ simple, color, macro }) => ({
  dummy: { backgroundColor: color.DUMMY },
  placeholder: { alignItems: "center", justifyContent: "center", backgroundColor: color.IMAGE_DUMMY },
  initials: { fontWeight: simple.fontWeight.semibold, fontSize: 24, color: color.WHITE },
  clip: { overflow: "hidden" },
  fill: macro.absoluteFillObject,
})) satisfies StyleFactory;
