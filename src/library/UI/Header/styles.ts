import type { StyleFactory } from "@/library/theme";

const BAR_HEIGHT = 44;

export const headerStyles = (({ color, constants, simple }) => {
  const { border, fontSize, fontWeight, indent } = simple;
  const height = constants?.topBarHeight || BAR_HEIGHT;
  return {
    box: { backgroundColor: color.BACKGROUND_HEADER_CONTRAST },
    bar: {
      height,
      flexDirection: "row",
      alignItems: "center",
      justifyContent: "space-between",
      borderBottomWidth: 0.5,
      borderBottomColor: color.GRAY_BORDER,
    },
    noBorder: { borderBottomWidth: 0 },
    space: { flex: 1, height },
    side: { minHeight: height, alignItems: "center", justifyContent: "center" },
    // Two buttons with long texts leave room for the title.
    button: { maxWidth: "36%", paddingHorizontal: indent.l },
    center: {
      position: "absolute",
      left: 0,
      right: 0,
      minHeight: height,
      alignItems: "center",
      justifyContent: "center",
    },
    besideButtons: { paddingHorizontal: "10%" },
    part: { maxWidth: "100%" },
    icon: { width: 16, height: 20 },
    title: { fontSize: fontSize.normal, fontWeight: fontWeight.semibold, color: color.TEXT_HEADER },
    subtitle: { fontSize: fontSize.mini, fontWeight: fontWeight.regular, color: color.TEXT_HEADER_SUBTITLE },
    dot: {
      position: "absolute",
      top: 0,
      right: 0,
      width: 10,
      minWidth: 10,
      height: 10,
      paddingHorizontal: 0,
      borderRadius: 5,
      borderWidth: border.normal,
      borderColor: color.WHITE,
      backgroundColor: color.NOTIFY,
    },
  };
}) satisfies StyleFactory;
