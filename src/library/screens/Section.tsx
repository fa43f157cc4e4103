import { Component, type ReactNode } from "react";
import { View } from "react-native";
import { log } from "@/library/log";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { Ziraderiror } from "@/services/Ziraderiror";

interface SectionProps {
  children?: ReactNode;
  /** What it shows could not be loaded, and there is nothing older to show. */
  hasFailed?: boolean;
  /** Stands on a black ground, as in the viewers. */
  isOnBlack?: boolean;
  /** Its content could not be drawn. Forget the stored value that it was drawn from, or it fails again at every start. */
  onFail?(): void;
  /** The user asks for another try: load anew. */
  onRetry?(): void;
}

/** A part of a screen that fails alone: the rest of the screen stays, and the user may try again. */
export class Section extends Component<SectionProps, { isBroken: boolean }> {
  state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  componentDidCatch(error: unknown) {
    log.error("@component", "section", String(error));
    Ziraderiror.captureException(error);
    this.props.onFail?.();
  }

  retry = () => {
    this.setState({ isBroken: false });
    this.props.onRetry?.();
  };

  render() {
    const { children, hasFailed, isOnBlack } = this.props;
    return hasFailed || this.state.isBroken ? <Failure isOnBlack={isOnBlack} onRetry={this.retry} /> : children;
  }
}

function Failure({ isOnBlack, onRetry }: Pick<SectionProps, "isOnBlack"> & { onRetry(): void }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.line}>
      <Text i18n isTold style={[styles.text, isOnBlack && styles.onBlack]}>
        Не удалось загрузить
      </Text>
      <Button style={styles.button} onAction={onRetry}>
        <Text i18n style={[styles.buttonText, isOnBlack && styles.onBlack]}>
          Повторить
        </Text>
      </Button>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  line: { flexDirection: "row", alignItems: "center", justifyContent: "center", paddingHorizontal: indent.l },
  text: { flexShrink: 1, fontSize: fontSize.normal, color: color.TEXT },
  button: { minHeight: 48, justifyContent: "center", paddingHorizontal: indent.s },
  buttonText: { fontSize: fontSize.normal, fontWeight: fontWeight.semibold, color: color.BUTTON_COLOR_PRIMARY },
  onBlack: { color: color.WHITE },
})) satisfies StyleFactory;
