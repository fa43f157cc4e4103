import type { CreditRequest } from "@/api/records";
import { CreditStatus } from "@/library/constants/cars";
import { getDateObj } from "@/library/Utils/dates";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";
import { slCreditLimitPotential } from "./user";

const HOUR_MS = 3_600_000;
const MONTH_MS = 30 * 24 * HOUR_MS;

/** A request counts from an hour after it was begun until the evening, and any decision for a month. */
function statusNow({ status, updatedAt }: CreditRequest) {
  const age = updatedAt ? Date.now() - getDateObj(updatedAt).getTime() : 0;
  const isFresh = age >= HOUR_MS && age <= 22 * HOUR_MS;
  return age > MONTH_MS || (status === CreditStatus.created && !isFresh) ? CreditStatus.none : status;
}

function readRequest(request: CreditRequest) {
  const { carUuid, carUid, carTitle, amount, amountApproved = 0, sumInsured, downPayment = 0 } = request;
  const uuid = carUuid || carUid;
  return {
    ...request,
    status: statusNow(request),
    car: uuid ? { uuid, title: carTitle } : undefined,
    isCarEnable: Boolean(uuid),
    downPayment,
    isDownPayment: downPayment !== 0,
    amountRequested: amount,
    amountApproved,
    amount: amountApproved || amount,
    sumInsured: sumInsured || undefined,
  };
}
type CreditState = Partial<ReturnType<typeof readRequest>>;

const NO_REQUEST: CreditState = { status: CreditStatus.none };
const AGREED: unknown[] = [CreditStatus.approved, CreditStatus.confirmed];
const DECIDED: unknown[] = [CreditStatus.approved, CreditStatus.refused];

/** The request that matters most: of those since the first that was agreed to the largest, else the last refusal. */
const pickMain = (requests: CreditState[]) =>
  requests.reduce((main, request) => {
    const isBetter = AGREED.includes(main.status)
      ? (request.amount ?? 0) > (main.amount ?? 0)
      : DECIDED.includes(request.status);
    return isBetter ? request : main;
  }, NO_REQUEST);

/** What became of the user's requests for a loan, by bank. */
export const slCreditStatusList = createSelector(
  [({ user }: RootState) => user.creditStatuses],
  (requests): Record<string, CreditState | undefined> => {
    const banks: Record<string, CreditState> = {};
    for (const [bank, request] of Object.entries(requests)) {
      if (Object.keys(request).length > 0) banks[bank] = readRequest(request);
    }
    banks.pos ??= NO_REQUEST;
    banks.finara ??= NO_REQUEST;
    return { ...banks, someBank: pickMain(Object.values(banks)) };
  },
);

/** All that is known of the user as a borrower. */
export const slCreditUserInfo = createSelector(
  [slCreditStatusList, ({ user }: RootState) => user.creditPotential, slCreditLimitPotential],
  (status, rating, creditLimitPotential) => ({
    status,
    potential: (Date.parse(rating.expiredDate ?? "") > Date.now() && rating.status) || "undefined",
    creditLimitPotential,
  }),
);
