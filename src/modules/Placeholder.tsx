import { Pressable, ScrollView, Text, View } from "react-native";
import { useDispatch } from "react-redux";
import { type StyleFactory, useStyles } from "@/library/theme";

interface PlaceholderProps {
  name: string;
  /** The action type that closes the screen; a tab's first screen has none. */
  closeType?: string;
  /** What the screen was opened with. */
  opened: { currentScreen?: string; [property: string]: unknown };
}

/** What the navigator and the wrapper tell every screen. */
const COMMON = ["componentId", "screenKey", "currentScreen", "isLoadScreen"];

const isReadable = ([name, value]: [string, unknown]) =>
  !COMMON.includes(name) && ["string", "number", "boolean"].includes(typeof value);

function Placeholder({ name, closeType, opened }: PlaceholderProps) {
  const styles = useStyles(createStyles);
  const dispatch = useDispatch();
  // Only overlays are told which screen lies below them.
  const isOverlay = Boolean(opened.currentScreen);
  return (
    <View style={isOverlay ? styles.overlay : styles.page}>
      <View style={isOverlay ? styles.card : styles.page}>
        <ScrollView contentContainerStyle={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {name}
          </Text>
          {Object.entries(opened)
            .filter(isReadable)
            .map(([property, value]) => (
              <Text key={property} style={styles.property}>{`${property}: ${value}`}</Text>
            ))}
        </ScrollView>
        {closeType && (
          <Pressable accessibilityRole="button" style={styles.back} onPress={() => dispatch({ type: closeType })}>
            <Text style={styles.backText}>Назад</Text>
          </Pressable>
        )}
      </View>
    </View>
  );
}

/** Stands for a screen whose feature is still to come: its name, what it was opened with, and the way back. */
export const placeholder = (name: string, closeType?: string) => (opened: PlaceholderProps["opened"]) => (
  <Placeholder name={name} closeType={closeType} opened={opened} />
);

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, borderRadius } }) => ({
  page: { flex: 1, backgroundColor: color.BACKGROUND },
  overlay: { flex: 1, justifyContent: "flex-end", padding: indent.l, pointerEvents: "box-none" },
  card: { maxHeight: "60%", borderRadius: borderRadius.l, backgroundColor: color.BACKGROUND },
  content: { flexGrow: 1, justifyContent: "center", alignItems: "center", gap: indent.s, padding: indent.xl },
  title: { color: color.TEXT_HEADER, fontSize: fontSize.xl, fontWeight: fontWeight.semibold },
  property: { color: color.SECONDARY_TEXT, fontSize: fontSize.s, textAlign: "center" },
  back: {
    height: itemHeight.normal,
    margin: indent.l,
    borderRadius: borderRadius.m,
    justifyContent: "center",
    alignItems: "center",
    backgroundColor: color.BUTTON_COLOR_PRIMARY,
  },
  backText: { color: color.BUTTON_TEXT_COLOR_PRIMARY, fontSize: fontSize.m, fontWeight: fontWeight.medium },
})) satisfies StyleFactory;
