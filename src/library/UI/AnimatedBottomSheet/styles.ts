import type { StyleFactory } from "@/library/theme";
import { Platform } from "@/services/Platform";

const TOP = 28;
/** What the sheet is higher than its content. */
const EXTRA = () => (Platform.PlatformType.isAndroid ? 36 : 28);

export const sheetStyles = (({ color, simple: { borderRadius, indent } }) => ({
  panel: {
    // However long the content, a strip of the page behind stays in sight.
    marginTop: 40,
    flexShrink: 1,
    backgroundColor: color.BACKGROUND_CONTRAST,
    borderTopLeftRadius: borderRadius.m,
    borderTopRightRadius: borderRadius.m,
    boxShadow: "0 0 6px #0003",
  },
  handleRow: { height: TOP, alignItems: "center", paddingTop: indent.s },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: "#00000058" },
  content: { flexShrink: 1 },
  end: { height: EXTRA() - TOP },
})) satisfies StyleFactory;
