import { JSON_UTF8, post } from "../endpoint";
import type { Id } from "../records";

/** Answers with base64 of a JSON text. */
export const getPollsQuestions = post<{ name: string }, string>("/polls/getQuestions", {
  contentType: JSON_UTF8,
  body: ({ name }) => ({ name }),
});

export const setPollsAnswers = post<{ name: string; ids: Id[] }, { success: boolean }>("/polls/setAnswers", {
  contentType: JSON_UTF8,
  jwt: "ifAny",
  body: ({ name, ids }) => ({ name, ids }),
});
