import { TextMask } from "@/library/Utils/TextMask";
import { ADDRESS, hasPartner, type TextAnswer } from "./answers";
import type { SavedAnswers } from "./types";

export const PHONE = TextMask.type.phoneKavo;
export const LICENCE = "0000 000000";

/** What the bank gets of the saved answers. */
export function transformToSaveLeadPersonalInfoRequest(form: SavedAnswers) {
  const text = (name: TextAnswer) => String(form[name] ?? "");
  const phone = (name: TextAnswer) => TextMask.unmaskedValue(text(name), PHONE);
  // An address that lacks a part really has none: only one that nobody has given is that of the registration.
  const livesElsewhere = Object.values(ADDRESS).some(text);
  const living = (name: keyof typeof ADDRESS) => text(livesElsewhere ? ADDRESS[name] : name);
  const isMarried = hasPartner(form.familyStatus);
  return {
    familyName: text("familyName"),
    middleName: text("middleName"),
    givenName: text("givenName"),
    birthDate: text("birthDate"),
    city: text("city"),
    street: text("street"),
    home: text("home"),
    frame: text("frame"),
    building: text("building"),
    flat: text("flat"),
    livingCity: living("city"),
    livingStreet: living("street"),
    livingHome: living("home"),
    livingFrame: living("frame"),
    livingBuilding: living("building"),
    livingFlat: living("flat"),
    mainPhone: phone("mainPhone"),
    additionalPhone: phone("additionalPhone"),
    docNumber: TextMask.unmaskedValue(text("docNumber"), LICENCE),
    issueDate: text("issueDate"),
    issuedBy: text("issuedBy"),
    familyStatus: form.familyStatus,
    partnerFullName: isMarried ? text("partnerFullName") : "",
    partnerBirthDate: isMarried ? text("partnerBirthDate") : "",
    partnerPhone: isMarried ? phone("partnerPhone") : "",
    partnerIncome: isMarried ? text("partnerIncome") : "",
    numOfChildren: text("numOfChildren"),
    organization: text("organization"),
    fieldOfActivity: text("fieldOfActivity"),
    workPosition: text("workPosition"),
    workCity: text("workCity"),
    workStreet: text("workStreet"),
    workHome: text("workHome"),
    workFrame: text("workFrame"),
    workBuilding: text("workBuilding"),
    workFlat: text("workFlat"),
    workPhone: phone("workPhone"),
    workExperience: text("workExperience"),
    workIncome: text("workIncome"),
    additionalIncome: text("additionalIncome"),
  };
}
