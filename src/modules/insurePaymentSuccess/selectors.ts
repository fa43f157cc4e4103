import { DictionaryAlias } from "@/library/constants/dictionary";
import { list, type Of, record, text } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";

const shapes = {
  title: text,
  mainText: text,
  closeBtn: text,
  /** Markdown, in which "${supportEmailLink}" stands for a link. */
  paragraphs: list(text),
  supportEmail: record({ email: text }, { subject: text, body: text }),
};
const Labels = record({}, shapes);
export type Labels = Of<typeof Labels>;

const ownLabels = (): Labels => ({
  title: "Оформление страховки",
  mainText: "Мы получили ваш платеж!",
  closeBtn: "Хорошо, спасибо",
  paragraphs: [
    "Ваш полис ОСАГО оплачен и будет направлен страховой компанией вам на почту",
    "Мы также напомним вам о необходимости приобрести новый полис ОСАГО заранее",
    // biome-ignore lint/suspicious/noTemplateCurlyInString: filled when it is shown
    "Если вы не получили свой полис в течение 10 минут, напишите на ${supportEmailLink}",
  ],
  supportEmail: {
    email: Config.config.constants.supportEmail,
    subject: "Не пришёл полис ОСАГО",
    body: "Пожалуйста, напишите ФИО и номер телефона",
  },
});

/** The server's texts as a whole, or the app's own when it has none. */
export const slInsurePaymentSuccessLabels = createSelector(
  [slConstant(DictionaryAlias.InsurePaymentSuccess, Labels)],
  (given): Labels => (given && Object.keys(shapes).some((name) => Object.hasOwn(given, name)) ? given : ownLabels()),
);
