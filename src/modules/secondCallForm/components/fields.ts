import { createContext } from "react";
import { FieldOrder } from "@/library/UI/Form";
import { IconsSVG } from "@/library/UI/Svg";
import type { TextFieldProps } from "@/library/UI/TextField";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { TextMask } from "@/library/Utils/TextMask";
import { Validates, type Validator, validatorCombiner } from "@/library/Validates";
import { Platform } from "@/services/Platform";
import type { TextAnswer } from "../answers";
import { LICENCE, PHONE } from "../personalInfo";

interface AnswerLook extends Omit<TextFieldProps, "title" | "ref"> {
  title: string;
  validate?: Validator;
}

const { required, validateDate, validateDriverLicense, validateName, validatePhone } = Validates;

const name: Partial<AnswerLook> = {
  autoCapitalize: "words",
  autoCorrect: false,
  validate: validatorCombiner(required, validateName),
};
/** A slip of the finger would otherwise only come to light at the bank. */
const hasBeen: Validator = (value) => {
  const [day, month, year] = String(value).split(".").map(Number);
  // Summer time once began at midnight: phones take the missing midnight of 1 April 1981 for a time of the day before.
  const date = new Date(year, month - 1, day, 12);
  const isDay = date.getDate() === day && date.getMonth() === month - 1;
  return isDay && year >= 1900 && date.setHours(0) <= Date.now() ? undefined : "notValidDate";
};
const date: Partial<AnswerLook> = {
  placeholder: "31.12.2000",
  mask: TextMask.type.date,
  keyboardType: "decimal-pad",
  icon: IconsSVG.IC_CALENDAR,
  validate: validatorCombiner(validateDate, hasBeen),
};
const phone: Partial<AnswerLook> = {
  mask: PHONE,
  keyboardType: "decimal-pad",
  inputMode: "tel",
  autoComplete: "tel",
  validate: validatePhone,
};
const NEW_PHONE = "+7 (000) 000-00-00";
const OWN_PHONE = "+7 (900) 000-00-00";
const text: Partial<AnswerLook> = { validate: required };
/** Whole roubles. */
const money: Partial<AnswerLook> = { keyboardType: "numeric", digits: NO_BREAK_SPACE, validate: required };
const perMonth = (what: string) => `${what},${NO_BREAK_SPACE}₽/мес`;
const thousands = (count: number) => `${count}${NO_BREAK_SPACE}000`;
/** It is about somebody else: the phone would fill in what it knows of its owner. */
const ofAnother = { autoComplete: "off", textContentType: "none" } as const;

const address = {
  city: { ...text, title: "Город" },
  street: { ...text, title: "Улица" },
  home: { ...text, title: "Дом" },
  frame: { title: "Корпус" },
  building: { title: "Строение" },
  flat: { ...text, title: "Квартира/офис" },
};

const fields = {
  familyName: { ...name, title: "Фамилия", placeholder: "Иванов", autoComplete: "family-name", autoFocus: true },
  givenName: { ...name, title: "Имя", placeholder: "Иван", autoComplete: "given-name" },
  middleName: { ...name, title: "Отчество", placeholder: "Иванович", autoComplete: "additional-name" },
  birthDate: { ...date, title: "Дата рождения" },
  ...address,
  livingCity: address.city,
  livingStreet: address.street,
  livingHome: address.home,
  livingFrame: address.frame,
  livingBuilding: address.building,
  livingFlat: address.flat,
  mainPhone: {
    ...phone,
    title: "Номер мобильного телефона",
    placeholder: OWN_PHONE,
    validate: validatorCombiner(required, validatePhone),
  },
  additionalPhone: {
    ...phone,
    title: "Дополнительный номер телефона",
    placeholder: NEW_PHONE,
    validate: validatorCombiner(required, validatePhone),
  },

  docNumber: {
    title: "Серия и номер",
    placeholder: LICENCE,
    mask: LICENCE,
    keyboardType: "decimal-pad",
    validate: validateDriverLicense,
    autoFocus: true,
  },
  issueDate: { ...date, ...ofAnother, title: "Дата выдачи" },
  issuedBy: { ...text, title: "Кем выдано" },

  partnerFullName: {
    ...text,
    ...ofAnother,
    title: "ФИО супруга(и)",
    placeholder: "Иванов Иван Иванович",
    autoCapitalize: "words",
  },
  partnerBirthDate: { ...date, ...ofAnother, title: "Дата рождения" },
  partnerPhone: { ...phone, ...ofAnother, title: "Номер телефона супруга(и)", placeholder: OWN_PHONE },
  partnerIncome: {
    ...text,
    title: perMonth("Доход супруга(и)"),
    placeholder: thousands(50),
    keyboardType: "decimal-pad",
  },
  numOfChildren: {
    ...text,
    title: "Количество несовершеннолетних детей",
    placeholder: "0",
    mask: TextMask.type.experience,
    keyboardType: "decimal-pad",
  },

  organization: {
    ...text,
    title: "Название организации",
    placeholder: `ООО "${Platform.appName}"`,
    autoFocus: true,
  },
  fieldOfActivity: { ...text, title: "Сфера деятельности", placeholder: "Торговля" },
  workPosition: { ...text, title: "Должность", placeholder: "Мерчендайзер" },
  workCity: { ...text, title: "Город работы" },
  workPhone: { ...phone, title: "Рабочий номер телефона", placeholder: NEW_PHONE },
  workExperience: { ...text, title: "Стаж работы в данной организации", keyboardType: "decimal-pad" },
  workIncome: { ...money, title: perMonth("Доход по основному месту работы"), placeholder: thousands(30) },
  additionalIncome: { ...money, title: perMonth("Дополнительный доход"), placeholder: thousands(10) },
} satisfies { readonly [Name in TextAnswer]?: AnswerLook };

export type FieldName = keyof typeof fields;
/** The text fields of all steps, in the order in which they stand there. */
export const FIELDS: Readonly<Record<FieldName, AnswerLook>> = fields;
export const FIELD_NAMES = Object.keys(fields) as FieldName[];

/** Each step has one of its own. */
export const FieldOrderContext = createContext(new FieldOrder(FIELD_NAMES));
