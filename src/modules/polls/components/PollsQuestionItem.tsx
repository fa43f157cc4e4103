import { Fragment } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Markdown } from "@/library/UI/Markdown";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { checkboxRole } from "@/platform/accessibility";
import type { PollsAnswer, PollsQuestion } from "../shapes";

interface PollsQuestionItemProps {
  question: PollsQuestion;
  answerId?: PollsAnswer["id"];
  onChoose(answer: PollsAnswer): void;
}

export function PollsQuestionItem({ question, answerId, onChoose }: PollsQuestionItemProps) {
  const styles = useStyles(createStyles);
  const { title, description, answers } = question;
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Markdown style={{ text: styles.title }}>{title}</Markdown>
      {description ? (
        <View style={styles.description}>
          <Markdown style={{ text: styles.text }}>{description.replace(":slightly_smiling_face:", "🙂")}</Markdown>
        </View>
      ) : null}
      <View role="radiogroup" style={styles.answers}>
        {answers.map((answer) => {
          const isChosen = answer.id === answerId;
          return (
            <Fragment key={answer.id}>
              <Button
                {...checkboxRole(isChosen, "radio")}
                style={[styles.answer, isChosen && styles.chosen]}
                onAction={() => onChoose(answer)}
              >
                <Image
                  source={images.IMG_OPACITY_CAR}
                  resizeMode="contain"
                  style={[styles.car, isChosen && styles.chosenCar]}
                />
                <View style={[styles.tick, isChosen && styles.chosenTick]}>
                  {isChosen ? <Image source={images.IC_CHECK_MARK} style={styles.mark} /> : null}
                </View>
                <View style={styles.texts}>
                  <Text style={[styles.answerTitle, isChosen && styles.chosenText]}>{answer.title}</Text>
                  {answer.subtitle ? (
                    <Text style={[styles.text, isChosen && styles.chosenText]}>{answer.subtitle}</Text>
                  ) : null}
                </View>
              </Button>
              {answer.description ? <Text style={styles.text}>{answer.description}</Text> : null}
            </Fragment>
          );
        })}
      </View>
    </ScrollView>
  );
}

const TICK = 24;

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  page: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  content: { paddingHorizontal: indent.l, paddingVertical: indent.xl },
  title: {
    fontSize: fontSize.xxl,
    lineHeight: lineHeight.xxl,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  description: { marginTop: indent.s },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
  answers: { marginTop: indent.xl, gap: indent.s },
  answer: {
    minHeight: 64,
    flexDirection: "row",
    alignItems: "center",
    gap: indent.m,
    padding: indent.m,
    overflow: "hidden",
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.m,
  },
  chosen: { borderColor: color.GREEN, backgroundColor: color.GREEN },
  /** Drives out of the box. */
  car: { position: "absolute", right: -40, bottom: -8, width: 100, height: 44 },
  chosenCar: { opacity: 0.25 },
  tick: {
    width: TICK,
    height: TICK,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: TICK / 2,
  },
  chosenTick: { borderColor: color.WHITE, backgroundColor: color.WHITE },
  mark: { width: 16, height: 16 },
  texts: { flex: 1, gap: indent.xxs },
  answerTitle: { fontSize: fontSize.m, lineHeight: lineHeight.m, color: color.TEXT },
  chosenText: { color: color.WHITE },
})) satisfies StyleFactory;
