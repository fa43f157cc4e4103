/** Where the calculator stands in the app. */
export const PLACE = { carCard: 1, landing: 2 };

const BASE_RATE = 25.9;
const MONTHS_IN_YEAR = 12;

const products = [
  {
    product_code: "life_insurance",
    title: "Защита жизни и здоровья",
    discount: 4,
    month_payment: "900 ₽/мес",
    text: "Страховая компания погасит кредит, если вы не сможете платить по болезни.",
  },
  {
    product_code: "car_insurance",
    title: "Каско",
    discount: 2,
    text: "Покрывает угон и повреждения автомобиля.",
  },
];
/** Comes with every loan. */
const roadHelp = { product_code: "road_help", title: "Помощь на дороге", text: "Эвакуатор и техпомощь круглый год." };

interface LoanParams {
  credit_first_payment?: number;
  credit_sum?: number;
  credit_term?: number;
  products?: Record<string, unknown>;
}

interface Offer {
  id: number;
  title: string;
  code: string;
  extraRate: number;
  /** The bank takes the request itself; for the others a manager asks in the chat. */
  isSelfService: boolean;
  /** For a car the user says what he pays himself; else what he borrows. */
  hasFirstPayment: boolean;
  years: number;
}

const offers: Offer[] = [
  {
    id: 1,
    title: "Автокредит",
    code: "auto_credit",
    extraRate: 0,
    isSelfService: true,
    hasFirstPayment: true,
    years: 7,
  },
  {
    id: 2,
    title: "Без залога",
    code: "easy_credit",
    extraRate: 3.5,
    isSelfService: false,
    hasFirstPayment: false,
    years: 5,
  },
];

const LEAST = 100_000;
const MOST = 7_000_000;
const STEP = 10_000;

/** Monthly payment of a loan that is repaid in equal parts. */
function monthlyPayment(sum: number, yearlyRate: number, months: number): number {
  const rate = yearlyRate / MONTHS_IN_YEAR / 100;
  return Math.round((sum * rate) / (1 - (1 + rate) ** -months) / 100) * 100;
}

const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));
const toStep = (value: number) => Math.round(value / STEP) * STEP;
const roubles = (value: number) => `${String(value).replace(/\B(?=(\d{3})+$)/g, "\u00a0")}\u00a0₽`;
const percent = (value: number) => `${value.toFixed(1).replace(".", ",")} %`;

/** The bounds of what is asked for: the first payment for a car, or the sum. */
function boundsOf(carPrice: number | undefined, hasFirstPayment: boolean) {
  if (!carPrice) return { low: LEAST, high: MOST, usual: 1_500_000 };
  if (!hasFirstPayment) return { low: LEAST, high: carPrice, usual: carPrice };
  return { low: toStep(carPrice * 0.1), high: toStep(carPrice * 0.8), usual: toStep(carPrice * 0.2) };
}

/** The amount, the term and the payment of a loan; undefined amounts take a usual value. */
export function calculateLoan(carPrice: number | undefined, params: LoanParams, formId?: number) {
  const offer = offers.find(({ id }) => id === formId) ?? offers[0];
  const hasFirstPayment = offer.hasFirstPayment && carPrice !== undefined;
  const bounds = boundsOf(carPrice, hasFirstPayment);
  const asked = hasFirstPayment ? params.credit_first_payment : params.credit_sum;
  const amount = clamp(asked ?? bounds.usual, bounds.low, bounds.high);
  const sum = hasFirstPayment ? carPrice - amount : amount;
  const months = clamp(
    params.credit_term ?? offer.years * MONTHS_IN_YEAR,
    MONTHS_IN_YEAR,
    offer.years * MONTHS_IN_YEAR,
  );
  const isChosen = (code: string) => params.products?.[code] !== false;
  const discount = products.reduce((total, each) => total + (isChosen(each.product_code) ? each.discount : 0), 0);
  const fullRate = BASE_RATE + offer.extraRate;
  const rate = fullRate - discount;
  return {
    bounds,
    hasFirstPayment,
    amount,
    firstPayment: carPrice ? carPrice - sum : 0,
    sum,
    months,
    isChosen,
    rate,
    payment: monthlyPayment(sum, rate, months),
    fullPayment: monthlyPayment(sum, fullRate, months),
  };
}

/** What stands beside the price of a car: what the calculator says before anything is chosen in it. */
export function loanOffers(carPrice: number) {
  const loans = offers.map(({ id }) => ({ id, ...calculateLoan(carPrice, {}, id) }));
  return {
    loan_offer: { min_monthly_payment: Math.min(...loans.map(({ payment }) => payment)) },
    loan_offers: loans.map(({ id, rate }) => ({ credit_offer_id: id, interest_rate: rate })),
  };
}

/** A block lies under the name of its type; what it is about is a member of a list of that type. */
function block(type: string, logic: string, content: Record<string, unknown>) {
  const prefix = "CREDIT_FORM_BLOCK";
  return {
    block_type: `${prefix}_BLOCK_TYPE_${type}`,
    [type.toLowerCase()]: {
      state: `${prefix}_STATE_ENABLE`,
      logic_type: `${prefix}_${type}_LOGIC_TYPE_${logic}`,
      ...content,
    },
  };
}

function drawForm(offer: Offer, carPrice: number | undefined, params: LoanParams) {
  const loan = calculateLoan(carPrice, params, offer.id);
  const { bounds, isChosen, payment, fullPayment } = loan;
  const items = products.map(({ discount, text, ...product }) => ({
    ...product,
    state: "CREDIT_FORM_BLOCK_STATE_ENABLE",
    value: isChosen(product.product_code),
    profit: `−${discount} % к ставке`,
    tooltip: { text, link: "" },
  }));
  const { text, ...help } = roadHelp;
  const included = { ...help, state: "CREDIT_FORM_BLOCK_STATE_DISABLE", value: true, profit: "В подарок" };
  return {
    id: offer.id,
    title: offer.title,
    offer_code: offer.code,
    is_default_opened_group: offer.id === 1,
    backward_compatibility_version_app: "from_1.0.0",
    blocks: [
      block("LABELS", "OFFER_LABELS", {
        labels: [
          {
            code: "fast",
            title: offer.isSelfService ? "Решение за день" : "Без визита в банк",
            icon: "",
            background_color: "#27B89F",
          },
          {
            code: "documents",
            title: "Два документа",
            icon: "",
            background_color: "#2D4B7F",
            tooltip: { text: "Паспорт и водительское удостоверение.", link: "" },
          },
        ],
      }),
      block("BANNER", "PERCENT", {}),
      block("SLIDER", loan.hasFirstPayment ? "CREDIT_FIRST_PAYMENT" : "CREDIT_SUM", {
        title: loan.hasFirstPayment ? "Первый взнос" : "Сумма кредита",
        declination: "₽,₽,₽",
        step: STEP,
        value: loan.amount,
        min_value: bounds.low,
        max_value: bounds.high,
      }),
      block("SLIDER", "CREDIT_TERM", {
        title: "Срок",
        declination: "год, года, лет",
        step: 1,
        value: loan.months,
        min_value: MONTHS_IN_YEAR,
        max_value: offer.years * MONTHS_IN_YEAR,
      }),
      block("SWITCH", "ADDITIONAL_PRODUCTS", {
        additional_products: { items: [...items, { ...included, tooltip: { text, link: "" } }] },
      }),
      block("INFO_DYNAMIC", "PERCENT", { title: "Ставка", text: percent(loan.rate), style_type_app: "column" }),
      block("INFO_DYNAMIC", "MONTHLY_PAYMENT", {
        title: "Платёж в месяц",
        text: roubles(payment),
        text_color: "",
        crossout_text: fullPayment > payment ? roubles(fullPayment) : "",
        style_type_app: "column",
        alignment: "left",
        tooltip: { text: "", link: "" },
      }),
      block("INFO_DYNAMIC", "CREDIT_SUM", { title: "Сумма кредита", text: roubles(loan.sum) }),
      block("INFO_DYNAMIC", "TOTAL_CREDIT_COST", {
        title: "Всего за срок",
        text: roubles(payment * loan.months),
        tooltip: { text: "Сумма всех платежей, если не погашать кредит раньше.", link: "" },
      }),
      block("INFO", "STATIC", {
        alignment: "left",
        title: "",
        text: "Погасить кредит раньше срока можно **без комиссии**",
        text_color: "",
        icon: "/pictures/icons/wallet.svg",
        background: "#EFF8FF",
      }),
      block("BUTTON", "CONFIRM_CREDIT_REQUEST", {
        title: offer.isSelfService ? "Отправить заявку" : "Обсудить с менеджером",
        hint: offer.isSelfService ? "Не влияет на кредитную историю" : "",
        message: "Здравствуйте! Хочу оформить автокредит",
        handle_type: `CREDIT_FORM_BLOCK_BUTTON_HANDLE_TYPE_${offer.isSelfService ? "SELF" : "CHAT"}_REQUEST`,
      }),
      block("HINT", "FORM_DISCLAIMER", {
        alignment: "left",
        text: "Расчёт предварительный. Окончательные условия сообщит банк.",
        text_color: "",
        icon: "",
        background: "",
      }),
    ],
  };
}

/** For apps that are still to come. */
const newerForm = { id: 3, title: "Рассрочка", backward_compatibility_version_app: "from_99.0.0", blocks: null };

/** The calculator's forms for a car, or for a free sum without one. */
export const drawLoanForms = (carPrice: number | undefined, params: LoanParams, formId?: number) =>
  formId === undefined
    ? [...offers.map((offer) => drawForm(offer, carPrice, params)), newerForm]
    : offers.filter(({ id }) => id === formId).map((offer) => drawForm(offer, carPrice, params));
