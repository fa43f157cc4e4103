import type { StyleFactory } from "@/library/theme";

export const modalStyles = (({ color, simple }) => ({
  sheet: {
    backgroundColor: "white",
    minHeight: "10%",
    borderTopLeftRadius: simple.borderRadius.m,
    borderTopRightRadius: simple.borderRadius.m,
    paddingBottom: 35,
    overflow: "hidden",
  },
  handleRow: { height: 28, alignItems: "center", justifyContent: "center" },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: color.MODAL_HANDLE },
  content: { flexShrink: 1 },
})) satisfies StyleFactory;
