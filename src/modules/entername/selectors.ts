import { DictionaryAlias } from "@/library/constants/dictionary";
import { record, text } from "@/library/Utils/shapes";
import { TextMask } from "@/library/Utils/TextMask";
import { Config } from "@/services/Config";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

export type NameField = "firstName" | "lastName" | "middleName";

/** A row of the form. */
export interface FieldInfo {
  field: NameField | "phone";
  /** Of a number, which can't be changed here. */
  value?: string;
  title: string;
  placeholder: string;
  /** Why the user can't change it here. */
  info: string;
  /** What is wrong with what he has typed. */
  errorinfo?: string;
}

const FROM_KAVO = "Эти данные получены из вашего Kavo ID.\nВы можете поменять их в КавоБанк Онлайн";
const LOGIN_PHONE = "Этот номер является вашим идентификатором входа. Если хотите его изменить, обратитесь к помощнику";
/** The number came from the identity service. */
const KAVO_SOURCE = 2;

const NAMES: FieldInfo[] = [
  {
    field: "firstName",
    title: "Ваше имя*",
    placeholder: "Иван",
    info: FROM_KAVO,
    errorinfo: "Проверьте правильность ввода имени",
  },
  {
    field: "lastName",
    title: "Ваша фамилия",
    placeholder: "Иванов",
    info: FROM_KAVO,
    errorinfo: "Проверьте правильность ввода фамилии",
  },
  {
    field: "middleName",
    title: "Ваше отчество",
    placeholder: "Иванович",
    info: FROM_KAVO,
    errorinfo: "Проверьте правильность ввода отчества",
  },
];

/** Only accounts of the identity service show their numbers. */
export const slInfoUserEntername = createSelector(
  [({ user }: RootState) => user.kavo_id_hash, ({ user }: RootState) => user.phones],
  (kavoIdHash, phones = []): FieldInfo[] => [
    ...NAMES,
    ...(kavoIdHash ? phones : []).map(({ phone, source }) => ({
      field: "phone" as const,
      value: TextMask.getMaskedValue(phone, TextMask.type.phoneKavo),
      title: "Номер телефона",
      placeholder: "+7 (999) 999-99-99",
      info: source === KAVO_SOURCE ? FROM_KAVO : LOGIN_PHONE,
    })),
  ],
);

export const slUserMarketingSettings = ({ user }: RootState) => user.settings;

const slLabels = slConstant(
  DictionaryAlias.UserMarketingSettingsLabels,
  record({}, { isMarketingActivityAllowed: record({ label: text }) }),
);

export const slConsentLabel = (state: RootState): string =>
  slLabels(state)?.isMarketingActivityAllowed?.label ?? "Подтверждаю согласие на получение рассылки от Велора";

/** Which settings the configuration lets users see. */
export const slVisibleSettings = createSelector(
  [({ app }: RootState) => app.config],
  () => Config.config.other.userMarketingSettingsFields ?? {},
);
