import { type CreditFormBlock, type CreditOfferForm, RestV2 } from "@/api";

export const SUM = "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_SUM";
const PAYMENT = "CREDIT_FORM_BLOCK_INFO_DYNAMIC_LOGIC_TYPE_MONTHLY_PAYMENT";
const CONFIRM = "CREDIT_FORM_BLOCK_BUTTON_LOGIC_TYPE_CONFIRM_CREDIT_REQUEST";
export const ENABLED = "CREDIT_FORM_BLOCK_STATE_ENABLE";

/** The payment is the sum itself, so that a test sees what was calculated. */
export function offer(id: number, sum: number, extra: CreditFormBlock[] = []): CreditOfferForm {
  const handleType = "CREDIT_FORM_BLOCK_BUTTON_HANDLE_TYPE_SELF_REQUEST" as const;
  const slider = {
    state: ENABLED,
    logicType: SUM,
    title: "Сумма",
    value: sum,
    minValue: 1,
    maxValue: 999,
    step: 1,
  } as const;
  return {
    id,
    title: `Банк ${id}`,
    blocks: [
      { blockType: "CREDIT_FORM_BLOCK_BLOCK_TYPE_SLIDER", slider },
      {
        blockType: "CREDIT_FORM_BLOCK_BLOCK_TYPE_INFO_DYNAMIC",
        infoDynamic: { state: ENABLED, logicType: PAYMENT, title: "Платёж", text: `${sum} ₽` },
      },
      {
        blockType: "CREDIT_FORM_BLOCK_BLOCK_TYPE_BUTTON",
        button: { state: ENABLED, logicType: CONFIRM, title: "Отправить", message: "Хочу кредит", handleType },
      },
      ...extra,
    ],
  };
}

interface Call {
  name: string;
  formId?: number;
  sum?: number;
  answer(answer: unknown): void;
  fail(error?: unknown): void;
}

/** A server whose answers are held until the test gives them. */
export function holdAnswers() {
  const calls: Call[] = [];
  const request = (name: string, given: { formId?: number; params?: { creditSum?: number } }) =>
    new Promise((resolve, reject) => {
      calls.push({ name, formId: given.formId, sum: given.params?.creditSum, answer: resolve, fail: reject });
    });
  jest.spyOn(RestV2, "request").mockImplementation(request as typeof RestV2.request);
  return calls;
}
