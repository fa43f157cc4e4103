import { id, listOrEmpty, type Of, or, orNull, record, type Shape, text } from "@/library/Utils/shapes";

export interface PollsQuestion {
  /** Its name in analytics, as that of an answer. */
  alias: string;
  /** Markdown, like the description. */
  title: string;
  description?: string;
  answers: PollsAnswer[];
}

export interface PollsAnswer {
  id: number | string;
  alias: string;
  title: string;
  subtitle?: string;
  description?: string;
  /** What is asked next; nothing ends the poll. */
  question?: PollsQuestion | null;
  /** The link that opens after the poll. */
  final_screen?: string;
}

const asText = or(text, "");

const Answer: Shape<PollsAnswer> = record(
  { id, alias: asText, title: asText },
  { subtitle: text, description: text, final_screen: text, question: orNull((value) => Question(value)) },
);
const Question: Shape<PollsQuestion> = record(
  { alias: asText, title: asText, answers: listOrEmpty(Answer) },
  { description: text },
);

export const Poll = record({ name: text, first_question: Question });
export type PollsData = Of<typeof Poll>;
