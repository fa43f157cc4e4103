import { Component, type ReactNode, Suspense } from "react";
import { Pressable, StyleSheet, Text, View } from "react-native";
import { useBurstGuard } from "../BurstGuard";
import { tell } from "../tell";
import { emitLater } from "./events";
import { useFromModel, useScreen } from "./model";
import { closeScreen } from "./navigator";
import { isInFront } from "./order";
import { ScreenKey } from "./useBackKey";

/** Renders an opened screen. If that fails, the error boundary keeps the rest of the app running. */
export function ScreenHost({ screenKey }: { screenKey: string }) {
  const screen = useScreen(screenKey);
  if (!screen) return null;
  const { id, kind, component: Content, passProps } = screen;
  return (
    <ScreenBoundary id={id} onBack={kind === "root" ? undefined : () => closeScreen(screenKey)}>
      <Suspense fallback={null}>
        <ScreenKey value={screenKey}>
          <Content {...passProps} componentId={id} screenKey={screenKey} />
        </ScreenKey>
        <InFront screenKey={screenKey} />
      </Suspense>
    </ScreenBoundary>
  );
}

/** Stands beside the content, whose code may come late. */
function InFront({ screenKey }: { screenKey: string }) {
  useBurstGuard(useFromModel(() => isInFront(screenKey)));
  return null;
}

const FAILED = "Что-то пошло не так";

interface BoundaryProps {
  id: string;
  onBack?: () => void;
  children: ReactNode;
}

class ScreenBoundary extends Component<BoundaryProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  componentDidCatch(error: unknown) {
    emitLater("screenFailed", { componentId: this.props.id, error });
    tell(FAILED);
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    const { onBack } = this.props;
    return (
      <View style={styles.failure}>
        <Text style={styles.title}>{FAILED}</Text>
        <Choice text="Повторить" onPress={() => this.setState({ hasFailed: false })} />
        {onBack && <Choice text="Назад" onPress={onBack} />}
      </View>
    );
  }
}

const Choice = ({ text, onPress }: { text: string; onPress(): void }) => (
  <Pressable accessibilityRole="button" style={styles.choice} onPress={onPress}>
    <Text style={styles.choiceText}>{text}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  failure: { flex: 1, alignItems: "center", justifyContent: "center", gap: 16, padding: 24, backgroundColor: "white" },
  title: { fontSize: 18, textAlign: "center" },
  choice: { minHeight: 44, justifyContent: "center", paddingHorizontal: 24 },
  choiceText: { fontSize: 16, fontWeight: "600" },
});
