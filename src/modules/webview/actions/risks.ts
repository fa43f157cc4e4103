import { ChatContext } from "@/library/constants";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { number, text } from "@/library/Utils/shapes";
import { fromDataToString, fromStringToData } from "@/library/Utils/urls";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink, isOwnPage } from "@/services/Deeplink";
import type { Action } from "@/store/types";

const SERVICE = '"Защита от юридических рисков"';

const queryOf = (address: string) => fromStringToData(address.split("#")[0].split("?")[1]);
const price = (value: unknown) => `${formatNumber(number(value) ?? 0)}${NO_BREAK_SPACE}₽`;

/** What the user asks in the chat, out of the form that he has filled in on the page. */
export function risksRequest(address: string): { message: string; point: string; place: string } {
  const { consultation, isOwn, region, amount, year, price: market, contractPrice } = queryOf(address);
  const help = `Здравствуйте!\n\nМне нужна помощь по услуге ${SERVICE}`;
  const [shownRegion, shownYear] = [text(region), text(year) ?? ""];
  if (!shownRegion) {
    return { message: `${help} для авто перед покупкой`, point: "titul_consult_btn", place: "titul_page_view" };
  }
  const isQuestion = consultation === true;
  const greeting = isQuestion
    ? `${help} ${isOwn ? "для своего авто" : "для авто перед покупкой"}`
    : `Здравствуйте!\n\nЯ хочу оформить услугу ${SERVICE}`;
  const lines = isOwn
    ? [`Год выпуска авто: ${shownYear}`, `Рыночная цена авто: ${price(market)}`]
    : [
        `Количество проверяемых авто: ${text(amount) ?? ""}`,
        `Год выпуска любого из покупаемых авто: ${shownYear}`,
        `Рыночная цена авто: ${price(contractPrice)}`,
      ];
  const contract = isOwn ? `Указанная в ДКП цена: ${price(contractPrice)}` : "";
  return {
    message: [`${greeting}\n`, `Мой регион: ${shownRegion}`, ...lines, contract].join("\n"),
    point: isQuestion ? "titul_consult_btn" : "titul_final_btn",
    place: "titul_pricecond_view",
  };
}

/**
 * Asks in the chat for the protection from legal risks; a guest signs in first. `uri` is where the web view began, `page`
 * the one that went to the address: a foreign one doesn't speak for the user.
 */
export const onOpenRisksChat: Action<{ url: string; uri: string; page: string }> =
  ({ url, uri, page }, func) =>
  async (dispatch, getState) => {
    const from = text(queryOf(uri).from_label) ?? "";
    const { OPEN_CHAT, OPEN_KAVO_ID } = Deeplink.links();
    const start = () => {
      const { message, point, place } = risksRequest(url);
      void clickstreamEvents.onSendLead({ point, place, info: "", type: "titul" });
      const query = fromDataToString({ send_message: message, is_show_onboarding: false });
      return Deeplink.onLinking(`${OPEN_CHAT}/${ChatContext.credit}${query}`, {
        from,
        isFromOutside: !isOwnPage(page),
      });
    };
    if (getState().options.isAuth) {
      await start();
      return;
    }
    // What an earlier login was to be followed by, and wasn't, is forgotten: nobody waits for it now.
    await dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
    await dispatch(func.kavoid.setActionForSuccessAuth({ callback: start }, func));
    await Deeplink.onLinking(OPEN_KAVO_ID, { from });
  };
