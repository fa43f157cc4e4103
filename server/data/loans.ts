import { monthlyPayment } from "./cars";

/** Where the calculator stands in the app. */
export const PLACE = { carCard: 1, landing: 2 };

const BASE_RATE = 21.9;
const MONTHS_IN_YEAR = 12;

const products = [
  {
    product_code: "life_insurance",
    title: "Защита жизни и здоровья",
    discount: 4,
    text: "Страховая компания погасит кредит, если вы не сможете платить по болезни.",
  },
  {
    product_code: "car_insurance",
    title: "Каско",
    discount: 2,
    text: "Покрывает угон и повреждения автомобиля.",
  },
];

export interface LoanParams {
  credit_first_payment?: number;
  credit_sum?: number;
  credit_term?: number;
  products?: Record<string, unknown>;
}

const offers = [
  { id: 1, title: "Автокредит", code: "auto_credit", extraRate: 0, isSelfService: true },
  { id: 2, title: "Без документов", code: "easy_credit", extraRate: 3.5, isSelfService: false },
];

const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));
const groupDigits = (value: number) => String(value).replace(/\B(?=(\d{3})+$)/g, " ");
const ENABLED = { state: "CREDIT_FORM_BLOCK_STATE_ENABLE" };
const block = (type: string, content: Record<string, unknown>) => ({
  block_type: `CREDIT_FORM_BLOCK_BLOCK_TYPE_${type}`,
  [type.toLowerCase()]: { ...ENABLED, ...content },
});

/** The amount, the term and the payment of a loan; undefined amounts take a usual value. */
export function calculateLoan(carPrice: number | undefined, params: LoanParams, extraRate = 0) {
  const maxFirstPayment = Math.round((carPrice ?? 0) * 0.8);
  const firstPayment = clamp(params.credit_first_payment ?? Math.round(maxFirstPayment / 4), 0, maxFirstPayment);
  const sum = carPrice ? carPrice - firstPayment : clamp(params.credit_sum ?? 1_500_000, 100_000, 7_000_000);
  const months = clamp(params.credit_term ?? 60, 12, 84);
  const isChosen = (code: string) => params.products?.[code] !== false;
  const discount = products.reduce((total, each) => total + (isChosen(each.product_code) ? each.discount : 0), 0);
  const rate = BASE_RATE + extraRate - discount;
  return { maxFirstPayment, firstPayment, sum, months, isChosen, rate, payment: monthlyPayment(sum, rate, months) };
}

/** The calculator's forms for a car, or for a free sum without one. */
export function drawLoanForms(carPrice: number | undefined, params: LoanParams, formId?: number) {
  return offers
    .filter(({ id }) => formId === undefined || id === formId)
    .map(({ id, title, code, extraRate, isSelfService }) => {
      const loan = calculateLoan(carPrice, params, extraRate);
      const amount = carPrice
        ? {
            logic_type: "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_FIRST_PAYMENT",
            title: "Первый взнос",
            value: loan.firstPayment,
            min_value: 1,
            max_value: loan.maxFirstPayment,
          }
        : {
            logic_type: "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_SUM",
            title: "Сумма кредита",
            value: loan.sum,
            min_value: 100_000,
            max_value: 7_000_000,
          };
      return {
        id,
        title,
        offer_code: code,
        is_default_opened_group: id === 1,
        backward_compatibility_version_app: "",
        blocks: [
          block("LABELS", {
            logic_type: "CREDIT_FORM_BLOCK_LABELS_LOGIC_TYPE_OFFER_LABELS",
            labels: [{ code: "fast", title: "Решение за день", icon: "", background_color: "#27B89F" }],
          }),
          block("SLIDER", { ...amount, declination: "рубль, рубля, рублей", step: 10_000 }),
          block("SLIDER", {
            logic_type: "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_TERM",
            title: "Срок",
            declination: "год, года, лет",
            step: 1,
            value: loan.months,
            min_value: MONTHS_IN_YEAR,
            max_value: 7 * MONTHS_IN_YEAR,
          }),
          block("SWITCH", {
            logic_type: "CREDIT_FORM_BLOCK_SWITCH_LOGIC_TYPE_ADDITIONAL_PRODUCTS",
            additional_products: {
              items: products.map((product) => ({
                ...ENABLED,
                product_code: product.product_code,
                title: product.title,
                value: loan.isChosen(product.product_code),
                month_payment: "",
                profit: `−${product.discount} % к ставке`,
                tooltip: { text: product.text, link: "" },
              })),
            },
          }),
          block("INFO_DYNAMIC", {
            logic_type: "CREDIT_FORM_BLOCK_INFO_DYNAMIC_LOGIC_TYPE_PERCENT",
            title: "Ставка",
            text: `${loan.rate.toFixed(1).replace(".", ",")} %`,
            style_type_app: "column",
          }),
          block("INFO_DYNAMIC", {
            logic_type: "CREDIT_FORM_BLOCK_INFO_DYNAMIC_LOGIC_TYPE_MONTHLY_PAYMENT",
            title: "Платёж в месяц",
            text: `${groupDigits(loan.payment)} ₽`,
            style_type_app: "column",
          }),
          block("BUTTON", {
            logic_type: "CREDIT_FORM_BLOCK_BUTTON_LOGIC_TYPE_CONFIRM_CREDIT_REQUEST",
            title: "Отправить заявку",
            hint: "",
            message: "Здравствуйте! Хочу оформить автокредит",
            handle_type: `CREDIT_FORM_BLOCK_BUTTON_HANDLE_TYPE_${isSelfService ? "SELF" : "CHAT"}_REQUEST`,
          }),
          block("HINT", {
            logic_type: "CREDIT_FORM_BLOCK_HINT_LOGIC_TYPE_FORM_DISCLAIMER",
            alignment: "left",
            text: "Расчёт предварительный. Окончательные условия сообщит банк.",
          }),
        ],
      };
    });
}
