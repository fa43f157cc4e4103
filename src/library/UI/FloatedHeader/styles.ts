import type { StyleFactory } from "@/library/theme";

/** Side of an action's icon. */
export const DEFAULT_ICON_SIZE = 24;
const BUTTON = 32;

export const headerStyles = (({ color, macro, simple: { border, indent } }) => ({
  /** Between its buttons a press meets the content, until the bar is drawn there. */
  container: { position: "absolute", top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: "box-none" },
  background: {
    ...macro.absoluteFillObject,
    backgroundColor: "white",
    borderBottomWidth: border.normal,
    borderBottomColor: "#ccc",
  },
  clear: { pointerEvents: "none" },
  row: { flexDirection: "row", alignItems: "center", marginHorizontal: indent.l, pointerEvents: "box-none" },
  title: { flex: 1, marginHorizontal: indent.s, pointerEvents: "none" },
  backIcon: { width: 12, height: 12 },
  back: { color: color.MAIN },
})) satisfies StyleFactory;

export const actionStyles = (({ color, simple: { border } }) => ({
  box: { width: BUTTON, height: BUTTON },
  circle: {
    position: "absolute",
    width: BUTTON,
    height: BUTTON,
    borderRadius: BUTTON / 2,
    borderWidth: border.normal,
    borderColor: color.BORDER_ACTION_BUTTON,
    backgroundColor: color.BACKGROUND,
  },
  button: { width: BUTTON, height: BUTTON, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;
