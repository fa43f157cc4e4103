import type { CreditOfferForm } from "@/api";
import { compareVersions } from "@/services/AppUpdater";
import { Platform } from "@/services/Platform";
import { type CreditState, hasFailed } from "./Calculator";
import { convertForm, MONTHLY_PAYMENT } from "./convertForm";
import type { CreditFormView } from "./formView";

/** Some offers need blocks that older apps don't know. */
const isSupported = ({ backwardCompatibilityVersionApp: mark }: CreditOfferForm): boolean =>
  // A mark that names no version is none that this app knows.
  !mark || compareVersions(mark.replace("from_", ""), Platform.viewVersion) <= 0;

export const slSupportedForms = ({ forms }: Pick<CreditState, "forms">): CreditOfferForm[] => forms.filter(isSupported);

export const slForms = (state: CreditState, isLanding: boolean): CreditFormView[] =>
  slSupportedForms(state).map((form) => convertForm(form, { isLanding, hasFailed: hasFailed(state, form.id ?? 0) }));

/** The payment as a number, for those who reckon with it. */
export function getMonthlyPayment(forms: readonly CreditOfferForm[], formId?: number): number | undefined {
  const blocks = forms.find(({ id = 0 }) => id === formId)?.blocks ?? [];
  const info = blocks.find(({ infoDynamic }) => infoDynamic?.logicType === MONTHLY_PAYMENT)?.infoDynamic;
  const payment = Number.parseInt((info?.text ?? "").split("₽")[0].replace(/\s/g, ""), 10);
  return Number.isNaN(payment) ? undefined : payment;
}
