import { type ReactNode, useEffect, useRef } from "react";
import type { Text as PlainText } from "react-native";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { ProgressBar } from "@/library/UI/ProgressBar";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { moveFocus } from "@/platform/accessibility";
import { useBurstGuard } from "@/platform/BurstGuard";

// What forms in several steps are made of. The steps lie side by side in one screen.

/** A step. What was entered in it stays while another one is shown. */
export function StepPane({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const styles = useStyles(createStyles);
  useBurstGuard(isShown);
  return <View style={isShown ? styles.pane : styles.hidden}>{children}</View>;
}

/** The title of the step, for the header. A new one gets the focus: the button that has led to it is gone. */
export function useStepTitle(text: string) {
  const textRef = useRef<PlainText>(null);
  const present = useRef(text);
  useEffect(() => {
    if (present.current !== text) moveFocus(textRef.current);
    present.current = text;
  }, [text]);
  return { text, textRef };
}

interface StepProgressProps {
  /** From 0 to 1. */
  done: number;
  /** What makes progress. */
  "aria-label": string;
  /** For automated tests. */
  accessibilityLabel?: string;
}

/** Below the title of the steps: how many are done. */
export function StepProgress({ done, "aria-label": name, accessibilityLabel }: StepProgressProps) {
  const styles = useStyles(createStyles);
  return (
    <View accessibilityLabel={accessibilityLabel} style={styles.progress}>
      <ProgressBar aria-label={name} progressPercent={100 * done} duration={500} />
    </View>
  );
}

export interface StepButtonsProps {
  submitText: string;
  onSubmit(): void;
  /** The step can't be left forwards yet. */
  isBusy?: boolean;
  /** Shows "Вернуться" before the main button. */
  onBack?(): void;
  hideBack?: boolean;
  /** Of the form, for automated tests. */
  name: string;
}

/** Where a step leads. */
export function StepButtons({ submitText, onSubmit, isBusy, onBack, hideBack, name }: StepButtonsProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.buttons}>
      {onBack && !hideBack ? (
        <Button keyDismiss accessibilityLabel={al(name, "go-back")} style={styles.back} onAction={onBack}>
          <Image
            source={images.IC_ARROW_LEFT}
            resizeMode="contain"
            color={styles.backText.color}
            style={styles.arrow}
          />
          <Text i18n style={styles.backText}>
            Вернуться
          </Text>
        </Button>
      ) : null}
      <Button
        main
        keyDismiss
        isLoadBar={isBusy}
        text={submitText}
        accessibilityLabel={al(name, "go-next")}
        containerStyle={styles.half}
        style={styles.submit}
        textStyle={styles.submitText}
        onAction={onSubmit}
      />
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight } }) => ({
  pane: { flex: 1 },
  hidden: { display: "none" },
  progress: { paddingHorizontal: indent.l, paddingBottom: indent.s, backgroundColor: color.BACKGROUND_CONTRAST },
  buttons: { flexDirection: "row", gap: indent.l },
  half: { flex: 1 },
  back: { flex: 1, height: itemHeight.m, flexDirection: "row", alignItems: "center", justifyContent: "center" },
  backText: { fontSize: fontSize.medium, color: color.GRAY },
  arrow: { width: 20, height: 20, marginRight: indent.s },
  submit: { height: itemHeight.m },
  submitText: { fontSize: fontSize.medium },
})) satisfies StyleFactory;
