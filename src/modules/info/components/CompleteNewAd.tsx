import { useState } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Divider } from "@/library/UI/Divider";
import { Questionnaire } from "@/library/UI/Questionnaire";
import type { InfoProps } from "../InfoScreen";
import { createQuestions } from "../questions";
import { LogoHeader } from "./LogoHeader";
import { Notice } from "./Notice";

type CompleteNewAdProps = Pick<InfoProps, "onCloseAdComplete" | "onOpenSearchAuto" | "isShowQuestionnaire">;

const TEXT =
  "Наши модераторы проверят его в течение 24 часов и отправят вам уведомление, когда оно будет опубликовано.\n\nКак только появится покупатель, с вами свяжется личный помощник";

/** A new ad was sent to the moderators. Until he has answered, the seller is asked what he buys next. */
export function CompleteNewAd({ onCloseAdComplete, onOpenSearchAuto, isShowQuestionnaire }: CompleteNewAdProps) {
  const styles = useStyles(createStyles);
  // An answer ends the questions for good, a moment before the notice is gone.
  const [questions] = useState(() => isShowQuestionnaire && createQuestions({ onCloseAdComplete, onOpenSearchAuto }));
  const notice = {
    header: <LogoHeader />,
    picture: images.IMG_CARD_AWAIT,
    title: "Ваше объявление создано!",
    text: TEXT,
  };
  if (!questions) {
    return (
      <Notice
        {...notice}
        main={{ text: "Ок, хорошо", onAction: onCloseAdComplete }}
        other={{ text: "Подобрать авто", onAction: onOpenSearchAuto }}
      />
    );
  }
  return (
    <Notice {...notice}>
      <Divider style={styles.divider} />
      <Questionnaire steps={questions} />
    </Notice>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  divider: { marginBottom: indent.xl },
})) satisfies StyleFactory;
