import { useEffect, useEffectEvent, useState } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { View } from "@/library/UI/View";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { StackLayers } from "@/platform/StackLayers";
import { Analytics } from "@/services/Analytics";
import type { PollsAnswer, PollsData, PollsQuestion } from "../shapes";
import { PollsQuestionItem } from "./PollsQuestionItem";

const EVENT = ANALYTICS_EVENT_TYPE;

interface Page {
  question: PollsQuestion;
  answer?: PollsAnswer;
}

interface PollsScreenContentProps {
  pollsData: PollsData;
  onClose(): void;
  onComplete(answers: { name: string; ids: PollsAnswer["id"][]; deeplink?: string }): Promise<unknown>;
}

/** One question at a time. A newer copy of the poll doesn't disturb whoever answers already. */
export function PollsScreenContent({ pollsData, onClose, onComplete }: PollsScreenContentProps) {
  const styles = useStyles(createStyles);
  const inset = useBottomInset();
  const { name } = pollsData;
  const [pages, setPages] = useState<readonly Page[]>([{ question: pollsData.first_question }]);
  const [isSending, setSending] = useState(false);
  const before = pages.slice(0, -1);
  const { question, answer } = pages[pages.length - 1];
  const isFirst = before.length === 0;

  const reportStart = useEffectEvent(() => Analytics.customEvent(EVENT.POLLS_SHOWED, { name }));
  useEffect(() => reportStart(), []);

  const showPages = (next: readonly Page[]) => {
    setPages(next);
    Analytics.customEvent(EVENT.POLLS_SHOWED_QUESTION, { alias: next[next.length - 1].question.alias });
  };
  const choose = (chosen: PollsAnswer) => {
    Analytics.customEvent(EVENT.POLLS_OPTION_SELECTED, { alias: chosen.alias });
    setPages([...before, { question, answer: chosen }]);
  };
  const goBack = () => {
    Analytics.customEvent(EVENT.POLLS_TAP_BTN_RETURN, { alias: question.alias });
    showPages(before);
  };
  const resetOrClose = () => {
    if (answer) return setPages([{ question }]);
    Analytics.customEvent(EVENT.POLLS_CLOSE, { name });
    onClose();
  };
  const goOn = async () => {
    if (!answer) return;
    const { alias, question: next, final_screen: deeplink } = answer;
    if (next) {
      Analytics.customEvent(EVENT.POLLS_TAP_BTN_FORWARD, { alias });
      showPages([...pages, { question: next }]);
      return;
    }
    Analytics.customEvent(EVENT.POLLS_TAP_BTN_DONE, { alias });
    setSending(true);
    await onComplete({ name, ids: pages.flatMap((page) => page.answer?.id ?? []), deeplink });
    setSending(false);
  };
  useBackKey(() => {
    if (!isFirst) goBack();
    return !isFirst;
  });

  const leftText = isFirst ? (answer ? "Сбросить\nсвои ответы" : "Закрыть") : "Вернуться";
  return (
    <>
      <StackLayers
        onSwipedAway={goBack}
        layers={pages.map((page, index) => ({
          key: String(index),
          content: <PollsQuestionItem question={page.question} answerId={page.answer?.id} onChoose={choose} />,
        }))}
      />
      <View style={[styles.bar, { marginBottom: inset }]}>
        <Button style={styles.left} disabled={isSending} onAction={isFirst ? resetOrClose : goBack}>
          <Image
            source={isFirst ? images.IC_CLOSE : images.IC_ARROW_LEFT}
            resizeMode="contain"
            color={styles.leftText.color}
            style={styles.icon}
          />
          <Text i18n style={styles.leftText}>
            {leftText}
          </Text>
        </Button>
        <Button
          full
          text={answer?.question === null ? "Готово" : "Далее"}
          disabled={!answer}
          isLoadBar={isSending}
          style={[styles.right, !answer && styles.off]}
          onAction={goOn}
        />
      </View>
    </>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight, opacity } }) => ({
  bar: {
    height: 80,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: indent.s,
    paddingHorizontal: indent.l,
  },
  left: { flexShrink: 1, minHeight: 48, flexDirection: "row", alignItems: "center", gap: indent.s },
  icon: { width: 16, height: 16 },
  leftText: { flexShrink: 1, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
  right: { minWidth: 164, height: 48, alignSelf: "center", borderRadius: 24 },
  off: { opacity: opacity.l },
})) satisfies StyleFactory;
