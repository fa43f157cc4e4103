import type { Id } from "@/api";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { type BlockInfo, BlockType } from "@/library/UI/Blocks";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { list, type Of, record, text } from "@/library/Utils/shapes";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import type { ShortOrderInfo } from "./types";

const EXPIRED = "Информация по заказу устарела";
const NOT_FOUND = "Заказ не найден";

/** What the server answers in place of an order that can't be paid, or needn't be any more, and what it means. */
const ENDS = {
  OrderExpired: EXPIRED,
  PaymentExpired: EXPIRED,
  NotFoundOrderPayment: EXPIRED,
  PaymentSuccess: "Заказ успешно оплачен",
  InvalidArgument: NOT_FOUND,
};
export type OrderError = keyof typeof ENDS;
export const isOrderError = (code?: string): code is OrderError => code !== undefined && Object.hasOwn(ENDS, code);

const Rows = list(record({}, { title: text, text }));
const Service = record(
  { serviceAlias: text },
  { items: Rows, condition: record({}, { price: list(record({ value: text, items: Rows })) }) },
);

const slServices = slConstant(DictionaryAlias.AddOrderInfo, record({}, { types: list(Service) }));
const slPayable = slConstant(DictionaryAlias.AvailableOrder, record({}, { orderAliases: list(text) }));

export const slLegalTexts = ({ dictionaries }: RootState) => dictionaries.legalTexts;

interface OrderProps {
  orderId?: Id;
  shortOrderInfo?: ShortOrderInfo;
  orderErrorCode?: OrderError;
}

interface OrderView {
  /** Why there is nothing to pay. */
  end?: string;
  infoBlocks: BlockInfo[];
  /** What stands in the panel below: nothing when there is nothing to pay. */
  actionBlocks: BlockInfo[];
  legalText?: string;
}

const bold = (words?: string) => (words ? `**${words}**` : "");

/** What the service tells of itself, and of what it costs just now. */
function rowsOf({ serviceAlias, sum }: ShortOrderInfo, services: Of<typeof Service>[] = []): Of<typeof Rows> {
  const service = services.find((one) => one.serviceAlias === serviceAlias);
  const price = service?.condition?.price?.find(({ value }) => value === String(sum));
  return [...(service?.items ?? []), ...(price?.items ?? [])];
}

function describe(order: ShortOrderInfo, services?: Of<typeof Service>[]): BlockInfo[] {
  const { serviceDescription, carInfo, providerInfo } = order;
  const info = { type: BlockType.INFO, groupStyle: "marginTopMedium" };
  const known = (id: string, groupId: string, title: string, value?: string): BlockInfo[] =>
    value ? [{ ...info, id, groupId, title: bold(title), text: value }] : [];
  const title = { id: "0", type: BlockType.TITLE, groupId: "service", title: serviceDescription };
  return [
    ...(serviceDescription ? [title] : []),
    ...known("1", "addInfo", "Марка", carInfo?.brand),
    ...known("2", "addInfo", "Модель", carInfo?.model),
    ...known("3", "addInfo", "VIN номер", carInfo?.vin),
    ...rowsOf(order, services)
      .filter((row) => row.title || row.text)
      .map((row) => ({
        ...info,
        id: `0_${row.title ?? ""}${row.text ?? ""}`,
        groupId: "program",
        title: bold(row.title),
        text: row.text,
      })),
    ...known("4", "program", "Поставщик", providerInfo?.name),
  ];
}

function askToPay({ sum }: ShortOrderInfo, legalText?: string): BlockInfo[] {
  const price = {
    id: "0",
    type: BlockType.INFO_DYNAMIC,
    groupId: "price",
    styleTypeApp: "row",
    title: "**Сумма к оплате**",
    text: `## ${formatNumber(sum)}${NO_BREAK_SPACE}₽`,
  };
  return [
    ...(sum === undefined ? [] : [price]),
    { id: "actionBtn", type: BlockType.BUTTON, groupId: "actionInfo", title: "Оплатить" },
    { id: "actionBtnHint", type: BlockType.HINT, groupId: "actionInfo", title: legalText, isCenter: true },
  ];
}

/** An order as blocks of content. */
export const slOrderInfo = createSelector(
  [
    slLegalTexts,
    slServices,
    slPayable,
    (_state: RootState, { orderId }: OrderProps) => orderId,
    (_state: RootState, { shortOrderInfo }: OrderProps) => shortOrderInfo,
    (_state: RootState, { orderErrorCode }: OrderProps) => orderErrorCode,
  ],
  (legalTexts = [], services, payable, orderId, order = {}, code): OrderView => {
    const { serviceAlias } = order;
    const page = serviceAlias && `payment-details-${serviceAlias}`;
    const legalText = legalTexts.find(({ pageAlias }) => pageAlias === page)?.legalText;
    const aliases = payable?.orderAliases ?? [];
    const isPayable = aliases.length === 0 || Boolean(serviceAlias && aliases.includes(serviceAlias));
    const end = code ? ENDS[code] : (!orderId && orderId !== 0) || !isPayable ? NOT_FOUND : undefined;
    if (end) {
      const title = { id: "0", type: BlockType.TITLE, groupId: "service", groupStyle: "marginTopMedium", title: end };
      return { end, infoBlocks: [title], actionBlocks: [], legalText };
    }
    return {
      infoBlocks: describe(order, services?.types),
      actionBlocks: askToPay(order, legalText),
      legalText,
    };
  },
);
