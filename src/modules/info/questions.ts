import { ANALYTICS_EVENT_TYPE, type EventName } from "@/library/constants/analytics";
import type { QuestionStep } from "@/library/UI/Questionnaire";
import { Analytics } from "@/services/Analytics";

/** Lets the user see his answer before the notice closes. */
const PAUSE_MS = 300;

const { ADFORM_QUESTIONNAIRE_BUY, ADFORM_QUESTIONNAIRE_PERIOD } = ANALYTICS_EVENT_TYPE;

interface WaysOut {
  onCloseAdComplete(): unknown;
  onOpenSearchAuto(): unknown;
}

/** What a seller is asked once his ad is sent. Of several quick answers the last one counts. */
export function createQuestions({ onCloseAdComplete, onOpenSearchAuto }: WaysOut): QuestionStep {
  let leaving: ReturnType<typeof setTimeout> | undefined;
  const answer = (key: string, title: string, type: string, event: EventName, leave?: () => unknown) => ({
    key,
    title,
    onSelect() {
      Analytics.customEvent(event, { type });
      clearTimeout(leaving);
      if (leave) leaving = setTimeout(() => leave(), PAUSE_MS);
    },
  });
  const whether = (key: string, title: string, leave?: () => unknown) =>
    answer(key, title, key, ADFORM_QUESTIONNAIRE_BUY, leave);
  const when = (key: string, title: string, type: string) =>
    answer(key, title, type, ADFORM_QUESTIONNAIRE_PERIOD, onOpenSearchAuto);

  return {
    title: "Вы планируете купить другое авто после продажи своего?",
    options: [
      {
        ...whether("yes", "Да, хочу приобрести"),
        nextStep: {
          title: "Когда вы планируете приобрести авто?",
          options: [
            when("months", "В течение 1–2 месяцев", "month"),
            when("half_year", "В течение полугода", "halfyear"),
            when("watch", "Пока просто смотрю", "never"),
          ],
        },
      },
      whether("no", "Нет, пока не планирую", onCloseAdComplete),
    ],
  };
}
