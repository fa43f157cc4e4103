import { AD_TYPE, REGION_DELIVERY } from "@/library/constants/cars";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { I } from "@/library/I";
import { images } from "@/library/theme";
import { inRoubles } from "@/library/Utils/cars";
import { ownValue } from "@/library/Utils/objects";
import { fields, list, map, number, type Of, record, text } from "@/library/Utils/shapes";
import { markdownToolTip } from "@/library/Utils/template";
import { Config } from "@/services/Config";
import { getAdType } from "@/store/selectors/cars/openCar";
import { slConfigUpdate } from "@/store/selectors/config";
import { slDescribed } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";
import type { DeliveryTariff, OpenCar } from "@/store/slices";
import type { RootState } from "@/store/types";

const slOpenCar = ({ searcher }: RootState): OpenCar => searcher.openCar;

/** A figure of an offer with its caption. */
interface OfferItem {
  title: string;
  value: string;
}

const CITIES_WITH_RING_ROAD = new Map([
  ["москва", "МКАД"],
  ["санкт-петербург", "КАД"],
]);
const hintFor = (city: string) =>
  I.text(
    `Стоимость доставки рассчитана для авто в пределах ${CITIES_WITH_RING_ROAD.get(city.toLowerCase()) ?? "города"}. Уточните стоимость доставки по вашему адресу у личного помощника`,
  );

const Partner = record({}, { delivery_info: text, legal_info: text });

/** How the manufacturer brings cars from his stock. */
function describeStock({ legal_entity, partner_name = "" }: OpenCar, partners: Record<string, unknown>) {
  const { delivery_info, legal_info } = legal_entity ?? Partner(ownValue(partners, partner_name)) ?? {};
  // Without its legal part a seller's own note doesn't count.
  return legal_entity && !legal_info ? undefined : markdownToolTip(delivery_info, legal_info);
}

function describeTime({ days, from_name, to_name }: DeliveryTariff): OfferItem | undefined {
  if (Number(days)) return { title: `${days} дней`, value: I.text("Срок") };
  return to_name === from_name ? { title: I.text("Доставка\nэвакуатором"), value: "" } : undefined;
}

const describePrice = ({ price }: DeliveryTariff): OfferItem => ({
  title: Number(price) ? inRoubles(Number(price)) : I.text("Бесплатно"),
  value: I.text("Стоимость"),
});

/** What it costs to bring the open car to the city that the user has chosen. */
export const slDeliveryWidget = createSelector(
  [
    slOpenCar,
    ({ options }: RootState) => options.targetCityTariffs,
    ({ dictionaries }: RootState) => dictionaries.partnersNames,
    slConfigUpdate,
  ],
  (car, chosen, partners) => {
    if (Config.checkFlag("isNewWidgetDelivery")) return { isShow: false as const };
    const city = String(chosen || REGION_DELIVERY);
    const tariffs = car.delivery ?? {};
    const tariff = ownValue(tariffs, city);
    const name = tariff?.to_name || city;
    const isStock = getAdType(car) === AD_TYPE.STORAGE;
    return {
      isShow: true as const,
      city: { id: name, title: name },
      item1: tariff && describeTime(tariff),
      item2: tariff && describePrice(tariff),
      tariffs,
      toolTip: { text: isStock ? describeStock(car, partners) : hintFor(city) },
      empty: I.text("По доставке уточните у помощника"),
    };
  },
);

const Block = record(
  { type: text },
  {
    title: text,
    text,
    // A slider.
    field: text,
    init: number,
    min: number,
    max: number,
    step: number,
    /** The forms of its unit behind one, two and five. */
    unit: record({}, { 1: text, 2: text, 5: text }),
    // A button.
    messg: text,
    withMessg: record(
      {},
      { SOCKET: record({ name: text }), EVENT: record({ name: text }, { eventParams: map(text) }) },
    ),
    link: text,
    link_params: map(text),
    params_multiplier: map(number),
    event: text,
    hint: text,
  },
);
/** A part of the widget that the server lays out. */
export interface DeliveryBlock extends Of<typeof Block> {
  id: number;
  icon: typeof images.IC_CHECK_MARK;
}

const slDescription = slDescribed(
  DictionaryAlias.WidgetDeliveryV2,
  record({}, { title: text, icon: text, text, blocks: list(fields) }),
);

/** The delivery as the server describes it. Private persons don't deliver. */
export const slDeliveryWidgetV2 = createSelector([slDescription, slOpenCar, slConfigUpdate], (description, car) => {
  if (!description || !Config.checkFlag("isNewWidgetDelivery") || getAdType(car) === AD_TYPE.C2C) {
    return { isShow: false as const };
  }
  return {
    isShow: true as const,
    title: description.title,
    icon: { uri: description.icon },
    toolTip: { text: description.text },
    blocks: (description.blocks ?? []).flatMap((given, id): DeliveryBlock[] => {
      const block = Block(given);
      return block ? [{ ...block, id, icon: images.IC_CHECK_MARK }] : [];
    }),
  };
});
