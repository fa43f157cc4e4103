import type { StyleFactory } from "@/library/theme";
import { Platform } from "@/services/Platform";

/** What the sheet keeps for each action, a little more than its row takes. */
export const ROW_ROOM = 50;
/** iOS has a safe area below besides. */
export const ROOM_BELOW = () => (Platform.PlatformType.isAndroid ? 42 : 8);
/** How much the sheet grows for the reasons. */
export const REASONS_HEIGHT = 150;

export const adActionStyles = (({ color, simple: { indent, lineHeight } }) => ({
  sheet: { paddingBottom: 0, minHeight: 0 },
  safe: { flexShrink: 1 },
  nav: { flexShrink: 1, overflow: "hidden" },
  reasons: { flex: 1 },
  list: { flex: 1 },
  item: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    marginHorizontal: indent.l,
    paddingVertical: indent.s,
  },
  icon: { width: 20, height: 20, marginRight: indent.s },
  title: { flex: 1, fontSize: 17, lineHeight: lineHeight.l, color: color.TEXT },
})) satisfies StyleFactory;
