import type { CreditFormBlockSliderLogicType, CreditFormBlockSwitchLogicType } from "@/api/enums";
import { minMax } from "@/library/Utils/numbers";
import type { CreditFormGroup } from "./formView";

type Products = Record<string, boolean>;

/** What is chosen in a form, by the logic types of its sliders and switches. */
export type CreditFormValues = Record<string, number | Products | undefined>;

/** What a loan is calculated for. */
export interface LoanCalculatorParams {
  creditFirstPayment?: number;
  creditSum?: number;
  /** In months. */
  creditTerm?: number;
  products?: Products;
}

/** The choice that a form comes with. */
export function getInitFormValues(groups: readonly CreditFormGroup[]): CreditFormValues {
  const values: CreditFormValues = {};
  for (const block of groups.flatMap(({ blocks }) => blocks)) {
    if (block.blockType === "slider") {
      const { value, minValue: min, maxValue: max } = block;
      // As the slider shows it.
      values[block.logicType] = max < min ? value : minMax({ value, min, max });
    } else if (block.blockType === "switch") {
      values[block.logicType] = Object.fromEntries(block.items.map(({ productId, value }) => [productId, value]));
    }
  }
  return values;
}

type Slider = Extract<keyof typeof CreditFormBlockSliderLogicType, string>;
const FIRST_PAYMENT: Slider = "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_FIRST_PAYMENT";
const SUM: Slider = "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_SUM";
export const TERM: Slider = "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_TERM";
const PRODUCTS: Extract<keyof typeof CreditFormBlockSwitchLogicType, string> =
  "CREDIT_FORM_BLOCK_SWITCH_LOGIC_TYPE_ADDITIONAL_PRODUCTS";

export const MONTHS = 12;

const numberOf = (value: CreditFormValues[string]) => (typeof value === "number" ? value : undefined);
export const productsOf = (value: CreditFormValues[string]) => (typeof value === "object" ? value : undefined);

export function convertValuesToBack(values: CreditFormValues): LoanCalculatorParams {
  const years = numberOf(values[TERM]);
  return {
    creditFirstPayment: numberOf(values[FIRST_PAYMENT]),
    creditSum: numberOf(values[SUM]),
    creditTerm: years === undefined ? undefined : Math.round(years * MONTHS),
    products: productsOf(values[PRODUCTS]),
  };
}

export const productsIn = (values: CreditFormValues): Products => productsOf(values[PRODUCTS]) ?? {};

/** The products by their codes beside the other values, as events tell them. */
export function flattenValues({ [PRODUCTS]: products, ...others }: CreditFormValues): Record<string, unknown> {
  return { ...productsOf(products), ...others };
}
