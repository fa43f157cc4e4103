import { useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { RadioButton } from "./RadioButton";
import { Text } from "./Text";
import { useTimer } from "./useTimer";

interface Answer {
  key: string;
  title: string;
  onSelect?(): void;
  nextStep?: QuestionStep;
}

export interface QuestionStep {
  title: string;
  options: readonly Answer[];
}

interface QuestionnaireProps {
  /** The first question; only read on mount. */
  steps: QuestionStep;
}

/** Shows the chosen answer for a moment before the next question. */
const DELAY_MS = 200;
const FADE_MS = 300;

/** Questions that lead from one to the next. */
export function Questionnaire({ steps }: QuestionnaireProps) {
  const styles = useStyles(createStyles);
  const [step, setStep] = useState(steps);
  const [chosen, setChosen] = useState<Answer>();
  const [isLeaving, setLeaving] = useState(false);
  const change = useTimer();

  const answer = (key: string | number) => {
    const option = step.options.find((one) => one.key === key);
    if (!option) return;
    setChosen(option);
    option.onSelect?.();
    const { nextStep } = option;
    if (!nextStep) return;
    setLeaving(true);
    change.start(() => {
      setStep(nextStep);
      setLeaving(false);
    }, DELAY_MS + FADE_MS);
  };
  return (
    <MotionView
      style={{ opacity: isLeaving ? 0 : 1 }}
      transition={{ of: ["opacity"], duration: FADE_MS, delay: isLeaving ? DELAY_MS : 0 }}
    >
      <Text style={styles.title}>{step.title}</Text>
      <RadioButton
        kavo
        items={step.options.map(({ key, title }) => ({ id: key, text: title }))}
        value={chosen && { id: chosen.key, text: chosen.title }}
        onValueChange={({ id }) => answer(id)}
      />
    </MotionView>
  );
}

const createStyles = (({ simple: { fontSize, fontWeight, indent } }) => ({
  title: { marginBottom: indent.l, fontSize: fontSize.big, fontWeight: fontWeight.semibold, textAlign: "center" },
})) satisfies StyleFactory;
