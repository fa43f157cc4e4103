import { FamilyStatus } from "@/api/enums";
import type { SavedAnswers } from "./types";

/** Which answers each step asks for. */
export const step1 = [
  "familyName",
  "middleName",
  "givenName",
  "birthDate",
  "city",
  "street",
  "home",
  "frame",
  "building",
  "flat",
  "livingCity",
  "livingStreet",
  "livingHome",
  "livingFrame",
  "livingBuilding",
  "livingFlat",
  "mainPhone",
  "additionalPhone",
] as const;
export const step2 = ["docNumber", "issueDate", "issuedBy"] as const;
export const step3 = [
  "numOfChildren",
  "familyStatus",
  "partnerFullName",
  "partnerBirthDate",
  "partnerPhone",
  "partnerIncome",
] as const;
export const step4 = [
  "organization",
  "fieldOfActivity",
  "workPosition",
  "workCity",
  "workStreet",
  "workHome",
  "workFrame",
  "workBuilding",
  "workFlat",
  "workPhone",
  "workExperience",
  "workIncome",
  "additionalIncome",
] as const;

export type AnswerName = (typeof step1 | typeof step2 | typeof step3 | typeof step4)[number];
export type TextAnswer = Exclude<AnswerName, "familyStatus">;
export type Answers = { [Name in TextAnswer]?: string } & { familyStatus?: number };

/** Where the user is registered, and the answer that says the same of where he lives. */
export const ADDRESS = {
  city: "livingCity",
  street: "livingStreet",
  home: "livingHome",
  frame: "livingFrame",
  building: "livingBuilding",
  flat: "livingFlat",
} as const satisfies Partial<Record<TextAnswer, TextAnswer>>;

export const hasPartner = (familyStatus: unknown): boolean =>
  familyStatus === FamilyStatus.FAMILY_STATUS_MARRIED || familyStatus === FamilyStatus.FAMILY_STATUS_CIVIL_MARRIAGE;

/** Those of the saved answers that a step asks for. */
export function pickAnswers(form: SavedAnswers, names: readonly AnswerName[]): Answers {
  const answers: Answers = {};
  for (const name of names) {
    const value = form[name] ?? undefined;
    if (value === undefined) continue;
    if (name === "familyStatus") answers.familyStatus = Number(value);
    else answers[name] = String(value);
  }
  return answers;
}

/**
 * A step's answers as they are saved: an emptied one replaces what was saved before, and counts as missing from then on.
 */
export function answersToSave(answers: Answers, names: readonly AnswerName[]): Answers {
  return Object.fromEntries(names.map((name) => [name, answers[name] === "" ? undefined : answers[name]]));
}
