import type { StyleFactory } from "@/library/theme";

export const textStyles = (({ simple, color }) => ({
  text: {
    fontSize: simple.fontSize.normal,
    color: color.TEXT,
    fontFamily: simple.fontFamily.DOZaruDeduVudivod,
  },
  dummy: { backgroundColor: color.DUMMY, color: color.DUMMY, borderRadius: simple.borderRadius.xs },
})) satisfies StyleFactory;
