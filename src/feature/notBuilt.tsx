import { Pressable, ScrollView, Text, View } from "react-native";
import { useStore } from "react-redux";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import type { ScreenComponent } from "@/platform/navigator/types";
import type { ActionType } from "@/store/payloads";
import type { Action } from "@/store/types";

/** An action that is still to be written: it does nothing and returns what its callers need. */
export function notBuiltAction<P = Record<never, never>>(): Action<P>;
export function notBuiltAction<P, R>(answer: R): Action<P, Promise<R>>;
export function notBuiltAction(answer?: unknown): Action<unknown, Promise<unknown>> {
  return () => async () => answer;
}

interface NotBuiltProps {
  name: string;
  /** The action type that closes the screen; a tab's first screen has none. */
  closeType?: ActionType;
  /** What the screen was opened with. */
  opened: { currentScreen?: string; [property: string]: unknown };
}

/** Props that every screen gets from the navigator and the wrapper. */
const COMMON = ["componentId", "screenKey", "currentScreen", "isLoadScreen"];

const isReadable = ([name, value]: [string, unknown]) =>
  !COMMON.includes(name) && ["string", "number", "boolean"].includes(typeof value);

function NotBuilt({ name, closeType, opened }: NotBuiltProps) {
  const styles = useStyles(createStyles);
  const store = useStore();
  // Only overlays get the name of the screen below them.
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
          <Pressable accessibilityRole="button" style={styles.back} onPress={() => store.dispatch({ type: closeType })}>
            <Text style={styles.backText}>Назад</Text>
          </Pressable>
        )}
      </View>
    </View>
  );
}

/** A placeholder for a screen that is still to be written: its name, what it was opened with, and a back button. */
export const notBuiltScreen = (name: string, closeType?: ActionType): ScreenComponent =>
  BindComponent((opened: NotBuiltProps["opened"]) => <NotBuilt name={name} closeType={closeType} opened={opened} />);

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
