import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import type { RootState } from "@/store/types";
import { slDeliveryWidget } from "../selectors/delivery";
import { slCarInspectionWidget } from "../selectors/inspection";
import type { ServiceRequest } from "../types";

const TYPE = CAR_INFO_BTN_TYPE;
const SHOWN = 4;
/** The assistant knows the car: a chat needn't hold its whole number. */
const hideVin = (vin: string): string => (vin.length > SHOWN ? `${vin.slice(0, SHOWN)}*************` : vin);

const askForVin = ({ searcher }: RootState): string =>
  `Проверьте это авто по VIN${searcher.openCar.vin ? ` ${hideVin(searcher.openCar.vin)}` : ""}, пожалуйста.`;

function askForInspection(state: RootState): string {
  const widget = slCarInspectionWidget(state);
  return `Хочу заказать независимый осмотр авто${widget.isShow ? ` за ${widget.price}` : ""}.`;
}

function askForDelivery(state: RootState): string {
  const widget = slDeliveryWidget(state);
  if (!widget.isShow) return "Хочу узнать подробнее про доставку.";
  const { city, item1: term, item2: price } = widget;
  const terms = [term, price].flatMap((item) => (item ? [item.title] : []));
  if (term && city.id === slAutoInfo(state).city) return `Хочу узнать подробнее про ${terms.join(" за ")}.`;
  const offer = terms.length > 0 ? ` за ${terms.join(" и ")}` : "";
  return `Хочу узнать подробнее про доставку в г. ${city.id}${offer}.`.replace("в г. Другой", "в другой");
}

const askForReport = () => "Запросить бесплатно диагностическую карту и отчёт по VIN";
const TEXTS: { [type in NonNullable<ServiceRequest["type"]>]?: (state: RootState) => string } = {
  [TYPE.TRADE_IN]: () => "Интересует обмен своего автомобиля в счёт покупки этого.",
  [TYPE.VIN]: askForVin,
  [TYPE.INSPECTION]: askForInspection,
  [TYPE.DELIVERY]: askForDelivery,
  [TYPE.SECURE_TRANSACTION]: () => "Интересует услуга Безопасная сделка.",
  [TYPE.KASCO]: () => "Интересует страхование Километровое КАСКО",
  [TYPE.VELORA_CAR_GET_REPORT_PROMO]: askForReport,
  [TYPE.VELORA_CAR_GET_REPORT_VIN]: askForReport,
  [TYPE.VELORA_CAR_GET_REPORT_INSPECT]: askForReport,
};

/** What a button of the card says to the assistant; nothing when it has neither a text of its own nor a given one. */
export function writeRequest(state: RootState, { type, customMsg = "" }: ServiceRequest): string {
  const write = type && TEXTS[type];
  if (!write && !customMsg) log("@func", "onRequestInfo not found type:", type);
  return (write ? I.text(write(state)) : customMsg).replace("руб.", "₽");
}
