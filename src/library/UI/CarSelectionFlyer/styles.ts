import type { StyleFactory, ThemeRecord } from "@/library/theme";

interface Sizes {
  title: number;
  text: number;
  belowRow: number;
}

const look = ({ color, simple: { borderRadius, fontSize, fontWeight, indent } }: ThemeRecord, sizes: Sizes) =>
  ({
    // On a narrow screen the texts take more lines.
    box: { minHeight: 258, marginLeft: indent.l, marginBottom: indent.xl },
    fill: { flexGrow: 1 },
    card: {
      flexGrow: 1,
      padding: indent.l,
      alignItems: "flex-start",
      overflow: "hidden",
      borderRadius: borderRadius.xs,
      backgroundColor: color.LIGHT_BLUE,
    },
    car: { position: "absolute", right: -97, bottom: 70 },
    title: { fontSize: sizes.title, fontWeight: fontWeight.semibold, color: color.LIGHT_NAVY_BLUE },
    row: { flexDirection: "row", alignItems: "center", marginBottom: sizes.belowRow },
    mark: { width: 16, height: 16, marginRight: indent.s },
    text: { flexShrink: 1, fontSize: sizes.text, color: color.DARK },
    bold: { fontSize: sizes.text, fontWeight: fontWeight.semibold, color: color.DARK },
    space: { flex: 1 },
    pill: {
      height: 32,
      justifyContent: "center",
      paddingHorizontal: 20,
      borderRadius: 20,
      backgroundColor: color.LIGHT_NAVY_BLUE,
    },
    pillText: { fontSize: fontSize.s, color: color.WHITE },
  }) as const;

export const fullStyles = ((theme, { screenSize }) => {
  const isLarge = screenSize > 4;
  const styles = look(theme, { title: 19, text: isLarge ? 14 : 12, belowRow: isLarge ? 8 : 6 });
  return {
    ...styles,
    subtitle: { marginBottom: theme.simple.indent.l, fontSize: theme.simple.fontSize.xs, color: theme.color.DARK_80 },
    pill: { ...styles.pill, marginTop: 10 },
  };
}) satisfies StyleFactory;

export const smallStyles = ((theme, { screenSize }) => {
  const isLarge = screenSize > 4;
  const styles = look(theme, { title: isLarge ? 19 : 14, text: isLarge ? 12 : 10, belowRow: isLarge ? 8 : 6 });
  return {
    ...styles,
    subtitle: { marginBottom: 6, fontSize: isLarge ? 11 : 9, color: theme.color.DARK, opacity: 0.6 },
    pill: { ...styles.pill, marginTop: 6 },
  };
}) satisfies StyleFactory;
