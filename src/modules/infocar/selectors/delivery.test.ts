import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slDeliveryWidget, slDeliveryWidgetV2 } from "./delivery";

const NBSP = "\u00a0";
const LEGAL = { delivery_info: "За 14 дней", legal_info: "Не оферта" };

function show(openCar: object, { city, ...dictionaries }: { city?: string; [dictionary: string]: unknown } = {}) {
  return restoreSlices(makeTestStore(), {
    searcher: { openCar },
    options: { targetCityTariffs: city },
    dictionaries,
  });
}
const useTariffs = (isOn: boolean) => jest.replaceProperty(Config.config.boolean, "isNewWidgetDelivery", !isOn);
afterEach(() => jest.restoreAllMocks());

describe("by tariffs", () => {
  beforeEach(() => void useTariffs(true));

  const tariff = { from: 1, to: 2, from_name: "Тула", to_name: "МОСКВА", days: 3, price: 15000 };
  const price = { title: `15 000${NBSP}₽`, value: "Стоимость" };
  const free = { title: "Бесплатно", value: "Стоимость" };
  test.each([
    ["a distant city", tariff, { title: "3 дней", value: "Срок" }, price, "МКАД"],
    ["no known time", { ...tariff, days: 0 }, undefined, price, "МКАД"],
    [
      "the same city",
      { ...tariff, from_name: "Санкт-Петербург", to_name: "Санкт-Петербург", days: 0, price: 0 },
      { title: "Доставка\nэвакуатором", value: "" },
      free,
      "КАД",
    ],
  ])("%s", (_, to, item1, item2, ring) => {
    const widget = slDeliveryWidget(show({ delivery: { [to.to_name]: to } }, { city: to.to_name }));
    expect(widget).toMatchObject({ isShow: true, city: { id: to.to_name, title: to.to_name }, item2 });
    expect(widget.item1).toEqual(item1);
    expect(widget.toolTip?.text).toContain(`в пределах ${ring}. `);
  });

  test("a city without a tariff keeps its name and has no figures", () => {
    const widget = slDeliveryWidget(show({ delivery: { [tariff.to_name]: tariff } }, { city: "Омск" }));
    expect(widget).toMatchObject({ city: { title: "Омск" }, empty: "По доставке уточните у помощника" });
    expect([widget.item1, widget.item2]).toEqual([undefined, undefined]);
    expect(slDeliveryWidget(show({}))).toMatchObject({ city: { id: "Другой город" }, tariffs: {} });
  });

  test.each([
    ["the seller's note", { legal_entity: LEGAL }, `${LEGAL.delivery_info} \n \n ###### ${LEGAL.legal_info}`],
    ["nothing without its legal part", { legal_entity: { ...LEGAL, legal_info: "" } }, undefined],
    ["the partner's note", { partner_name: "p" }, "По звонку"],
    ["nothing of an unknown partner", { partner_name: "constructor" }, undefined],
  ])("a car from the manufacturer's stock shows %s", (_, car, text) => {
    const state = show(
      { ...car, availability_code: "IN_STOCK_MANUFACTURER" },
      { partnersNames: { p: { delivery_info: "По звонку" } } },
    );
    expect(slDeliveryWidget(state).toolTip).toEqual({ text });
  });
});

describe("as the server describes it", () => {
  const value = { title: "Доставка", icon: "/i", blocks: [{ type: "TITLE", title: "A" }, {}, { type: "INFO" }, null] };
  const constantsSupport = { "widget.delivery2": { value } };

  test("blocks keep their places when an empty one is left out", () => {
    const { blocks = [] } = slDeliveryWidgetV2(show({}, { constantsSupport }));
    expect(blocks.map(({ id, type }) => [id, type])).toEqual([
      [0, "TITLE"],
      [2, "INFO"],
    ]);
  });

  test("it is one of the two, and private persons don't deliver", () => {
    const shown = (car: object, dictionaries = {}) => {
      const state = show(car, dictionaries);
      return [slDeliveryWidget(state).isShow, slDeliveryWidgetV2(state).isShow];
    };
    expect(shown({}, { constantsSupport })).toEqual([false, true]);
    expect(shown({ contact_type: "private_person" }, { constantsSupport })).toEqual([false, false]);
    expect(shown({}, { constantsSupport: { "widget.delivery2": { value: {} } } })).toEqual([false, false]);
    useTariffs(true);
    expect(shown({ contact_type: "private_person" }, { constantsSupport })).toEqual([true, false]);
  });
});
