import type { StyleFactory } from "@/library/theme";

export const boxStyles = (({ color, simple: { border, borderRadius } }) => ({
  box: { width: 20, height: 20 },
  state: {
    position: "absolute",
    top: 0,
    left: 0,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: borderRadius.xs,
    overflow: "hidden",
  },
  round: { borderRadius: 10 },
  empty: { borderWidth: border.normal, borderColor: color.ICON },
  partial: { borderWidth: border.normal, borderColor: color.MAIN },
  minus: { width: 10, height: 2 },
  ticked: { backgroundColor: color.MAIN },
  tick: { width: 20, height: 20 },
  dummy: { borderRadius: borderRadius.xs, backgroundColor: color.DUMMY },
  row: { flexDirection: "row", alignItems: "center" },
})) satisfies StyleFactory;
