import { fromDataToString } from "@/library/Utils/urls";
import { webHost } from "@/platform/productSettings";

/** The popup that tells how to apply for a loan. The "С" of its id is Cyrillic. */
export const creditRequestLink = (more: { from_label?: string } = {}): string =>
  `https://${webHost}/app/popup${fromDataToString({ id: "posСreditInfo", ...more })}`;

export const creditChatLink = (): string =>
  `https://${webHost}/app/chat/credit${fromDataToString({
    is_show_onboarding: "false",
    send_message: "Здравствуйте, расскажите про условия кредитования на покупку автомобиля",
  })}`;
