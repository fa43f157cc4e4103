import type { CreditFormBlock } from "@/api";
import { CreditOfferForm } from "@/api/creditForms";
import { Platform } from "@/services/Platform";
import { convertForm } from "./convertForm";
import { convertValuesToBack, getInitFormValues } from "./formValues";
import { getMonthlyPayment, slSupportedForms } from "./selectors";

const PREFIX = "CREDIT_FORM_BLOCK";
const state = (name: string) => ({ state: `${PREFIX}_STATE_${name}` });

/** A block as the server sends it. */
function block(type: string, logic: string, content: object = {}) {
  const key = type.toLowerCase().replace("_d", "D");
  const part = { ...state("ENABLE"), logicType: `${PREFIX}_${type}_LOGIC_TYPE_${logic}`, ...content };
  return { blockType: `${PREFIX}_BLOCK_TYPE_${type}`, [key]: part };
}

const convert = (blocks: unknown, surroundings: Partial<Parameters<typeof convertForm>[1]> = {}) =>
  convertForm(CreditOfferForm({ id: 1, blocks }) ?? {}, { isLanding: false, hasFailed: false, ...surroundings });

/** The groups with what stands in them: a title or a text. */
const outline = (...args: Parameters<typeof convert>) =>
  convert(...args).groups.map(({ groupId, blocks }) => [
    groupId,
    ...blocks.map((each) => ("title" in each && each.title) || ("text" in each && each.text) || each.blockType),
  ]);

test("blocks stand in their groups, without those that are hidden, empty or unknown", () => {
  const product = (code: string, name: string) => ({ productCode: code, ...state(name) });
  const button = block("BUTTON", "CONFIRM_CREDIT_REQUEST", { title: "Отправить" });
  const blocks = [
    button,
    block("BUTTON", "OTHER", { title: "Прочее" }),
    block("HINT", "FORM_DISCLAIMER", { text: "Условия" }),
    block("HINT", "OFFER_HINT", { text: "Совет" }),
    block("HINT", "OFFER_HINT", { text: "" }),
    block("INFO_DYNAMIC", "PERCENT", { title: "Ставка" }),
    block("INFO_DYNAMIC", "CREDIT_SUM", { title: "Сумма" }),
    block("INFO_DYNAMIC", "TOTAL_CREDIT_COST", { title: "Всего", ...state("DISABLE") }),
    block("INFO", "STATIC", { title: "Скрыто", ...state("HIDE") }),
    block("SWITCH", "ADDITIONAL_PRODUCTS", { additionalProducts: { items: [product("a", "HIDE")] } }),
    block("BANNER", "PERCENT"),
    block("HOLOGRAM", "NEW"),
    { blockType: `${PREFIX}_BLOCK_TYPE_SLIDER` },
    null,
  ];
  expect(outline(blocks)).toEqual([
    ["info", "Совет", "Всего"],
    ["infoRow", "Ставка"],
    ["mainButton", "Отправить"],
    ["disclaimer", "Условия"],
  ]);
  expect(outline([button], { hasFailed: true })).toEqual([["mainButton", "Не удалось загрузить расчет"]]);
  expect(outline(null)).toEqual([]);
  const { groups } = convert(blocks, { isLanding: true });
  expect(groups.map(({ mobileStyles }) => mobileStyles)).toEqual([[], ["row"], ["bottomPanel"], ["bottomPanel"]]);
});

test("a form begins with the values that its sliders and switches show, and sends a term in months", () => {
  const items = [
    { productCode: "kasko", ...state("ENABLE"), value: true },
    { productCode: "life", ...state("HIDE") },
  ];
  const { groups } = convert([
    block("SLIDER", "CREDIT_TERM", { value: 30, minValue: 12, maxValue: 84 }),
    block("SLIDER", "CREDIT_FIRST_PAYMENT", { value: 0, minValue: 0, maxValue: 500 }),
    block("SLIDER", "CREDIT_SUM", { value: 900, minValue: 100, maxValue: 500 }),
    block("SWITCH", "ADDITIONAL_PRODUCTS", { additionalProducts: { items } }),
  ]);
  const values = getInitFormValues(groups);
  expect(Object.values(values)).toEqual([2.5, 1, 500, { kasko: true, life: false }]);
  expect(convertValuesToBack({ ...values, other: 5 })).toEqual({
    creditTerm: 30,
    creditFirstPayment: 1,
    creditSum: 500,
    products: { kasko: true, life: false },
  });
});

test("an offer is left out when it needs a newer app, whatever the digits of the versions add up to", () => {
  const marks = ["", undefined, "from_2.31.0", "from_2.30.9", "from_3.0.0", "from_2.31.1", "from_later"];
  const shownIn = (version: string) => {
    jest.replaceProperty(Platform, "viewVersion", version);
    const forms = marks.map((mark, id) => ({ id, backwardCompatibilityVersionApp: mark }));
    return slSupportedForms({ forms }).map(({ id = 0 }) => marks[id]);
  };
  expect(shownIn("2.31.0")).toEqual(["", undefined, "from_2.31.0", "from_2.30.9"]);
  expect(shownIn("3.0.0")).toEqual(marks.slice(0, -1));
  jest.restoreAllMocks();
});

test.each([
  ["1\u00a0234 567\u00a0₽ в месяц, 3 ₽", 1_234_567],
  ["от 900 ₽", undefined],
])("the payment of %j is %s", (text, payment) => {
  const info = block("INFO_DYNAMIC", "MONTHLY_PAYMENT", { text }) as CreditFormBlock;
  expect(getMonthlyPayment([{ id: 7, blocks: [info] }], 7)).toBe(payment);
});
