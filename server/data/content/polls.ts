import { pageLink } from "./links";

interface Answer {
  id: number;
  alias: string;
  title: string;
  subtitle?: string;
  description?: string;
  question: Question | null;
  final_screen?: string;
}

interface Question {
  alias: string;
  title: string;
  description?: string;
  answers: Answer[];
}

const end = { description: "", question: null };

/** What every poll asks, whatever its name. */
export const firstQuestion: Question = {
  alias: "purpose",
  title: "Что привело вас в приложение?",
  description: "Ответ поможет показывать полезное :slightly_smiling_face:",
  answers: [
    {
      id: 1,
      alias: "buy",
      title: "Хочу купить автомобиль",
      question: {
        alias: "when",
        title: "Когда планируете покупку?",
        answers: [
          {
            ...end,
            id: 11,
            alias: "soon",
            title: "В этом месяце",
            description: "Менеджер поможет с выбором, это бесплатно",
            final_screen: pageLink("/app/chat/car_select?is_show_onboarding=false"),
          },
          { ...end, id: 12, alias: "later", title: "Позже", final_screen: pageLink("/app/search") },
        ],
      },
    },
    { ...end, id: 2, alias: "sell", title: "Хочу продать автомобиль", final_screen: pageLink("/my-cars/new") },
    { ...end, id: 3, alias: "look", title: "Просто смотрю", subtitle: "Интересуюсь рынком" },
  ],
};

/** Whether the answers follow each other from the first question to an end. */
export function isWholePath(ids: readonly (number | string)[]): boolean {
  let question: Question | null = firstQuestion;
  for (const id of ids) {
    const answer: Answer | undefined = question?.answers.find((each) => each.id === Number(id));
    if (!answer) return false;
    question = answer.question;
  }
  return question === null;
}
