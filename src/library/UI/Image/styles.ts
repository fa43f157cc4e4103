import type { StyleFactory } from "@/library/theme";

export const imageStyles = (({ simple, color, view }) => ({
  dummy: { backgroundColor: color.DUMMY },
  placeholder: { alignItems: "center", justifyContent: "center", backgroundColor: color.IMAGE_DUMMY },
  initials: { fontWeight: simple.fontWeight.semibold, fontSize: 24, color: color.WHITE },
  // White letters can't be read on the pale box of a missing picture.
  initialsOnPale: { color: color.GRAY_DEEP },
  clip: { overflow: "hidden" },
  fill: view.filledPicture,
})) satisfies StyleFactory;
