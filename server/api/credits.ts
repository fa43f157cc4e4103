import type { Car } from "../data/cars";
import { presentRequests } from "../data/creditDecisions";
import { calculateLoan, drawLoanForms, PLACE } from "../data/loans";
import type { World } from "../data/world";
import { type Call, callerOf, endpoint, type Family, personal } from "../endpoint";
import { flag, id, integer, matching, number, oneOf, optional, type Rule, record, shaped, text } from "../input";
import { Refusal } from "../refusal";

const BANK_PAGE = "/sms/carloanrequest";
const HIGHEST_LOAN = 3_500_000;
const EXPIRED_APPLICATION = "expired";

const choices: Rule<Record<string, boolean>> = (value): value is Record<string, boolean> =>
  record(value) && Object.values(value).every(flag);
const params = shaped({
  credit_first_payment: optional(number),
  credit_sum: optional(number),
  credit_term: optional(integer),
  products: optional(choices),
});
const calculation = {
  endpoint: oneOf(...Object.values(PLACE)),
  car_uuid: optional(text),
  params,
  form_id: optional(integer),
};

/** All are sent, "" where the client has said nothing. */
const PERSONAL_TEXTS = `family_name middle_name given_name city street home frame building flat living_city
  living_street living_home living_frame living_building living_flat issued_by partner_full_name partner_income
  num_of_children organization field_of_activity work_position work_city work_street work_home work_frame work_building
  work_flat work_experience work_income additional_income`.split(/\s+/);
const PERSONAL_DATES = ["birth_date", "issue_date", "partner_birth_date"];
const TEN_DIGITS = ["main_phone", "additional_phone", "partner_phone", "work_phone", "doc_number"];
const personalInfo = shaped({
  ...Object.fromEntries(PERSONAL_TEXTS.map((name) => [name, text])),
  ...Object.fromEntries(PERSONAL_DATES.map((name) => [name, matching(/^(\d\d\.\d\d\.\d{4})?$/)])),
  ...Object.fromEntries(TEN_DIGITS.map((name) => [name, matching(/^(\d{10})?$/)])),
  family_status: optional(oneOf(0, 1, 2, 3, 4, 5)),
});

function findCar({ cars }: World, isWanted: (car: Car) => boolean): Car {
  const car = cars.find(isWanted);
  if (!car) throw new Refusal(404, "CarNotFound");
  return car;
}

const carOf = (world: World, place: number, uuid: string | undefined) =>
  place === PLACE.carCard ? findCar(world, (car) => car.uuid === uuid) : undefined;

/** Each application is completed once, and not for ever. */
function checkApplication({ filledApplications }: World, id: string): void {
  if (id === EXPIRED_APPLICATION) throw new Refusal(400, "ApplicationLinkExpired");
  if (filledApplications.has(id)) throw new Refusal(409, "ApplicationExist");
}

/** A signed-in user finds his request among his credits; on the bank's page he says whom to answer. */
function fileRequest(call: Call, bank: string, amount: number, car?: Car, down_payment = 0): string {
  const account = callerOf(call);
  if (account) {
    account.creditRequests[bank] = {
      status: "created",
      updated_at: new Date().toISOString(),
      car_uuid: car?.uuid ?? "",
      car_title: car?.title ?? "",
      amount,
      down_payment,
    };
  }
  return `${BANK_PAGE}?${new URLSearchParams({ bank })}`;
}

export const credits: Family = {
  "/creditoffers/getLoanCalculator": endpoint(calculation, (input, { world }) => {
    const car = carOf(world, input.endpoint, input.car_uuid);
    return { forms: drawLoanForms(car?.prices.calculated.value, input.params, input.form_id) };
  }),

  "/credits/createClientCreditRequest": endpoint({ ...calculation, form_id: integer }, (input, call) => {
    const car = carOf(call.world, input.endpoint, input.car_uuid);
    const { sum, firstPayment } = calculateLoan(car?.prices.calculated.value, input.params, input.form_id);
    return { link: fileRequest(call, "pos", sum, car, firstPayment) };
  }),
  "/credits/createCreditRequestFinara": endpoint(
    {
      car_id: id,
      term_month: number,
      amount: number,
      down_payment: number,
      rate_id: optional(id),
      credit_offer_id: optional(id),
      life_insurance: flag,
      total_insurance: flag,
    },
    (input, call) => {
      const car = findCar(call.world, (each) => each.id === Number(input.car_id));
      const { credit_offer_id: wanted } = input;
      if (wanted && !car.loan_offers.some(({ credit_offer_id }) => String(credit_offer_id) === String(wanted)))
        throw new Refusal(404, "OfferNotFound");
      return { link: fileRequest(call, "finara", input.amount, car, input.down_payment) };
    },
  ),
  "/credits/createCreditRequestKavocredit": endpoint(
    { sum: number, car_uuid: text, sum_insured: optional(number), type_insured: optional(id) },
    ({ sum, car_uuid }, call) => {
      const car = findCar(call.world, ({ uuid }) => uuid === car_uuid);
      return { credit_urls: [fileRequest(call, "pos", sum, car)] };
    },
  ),

  "/credits/getCreditRequestStatus": personal({}, (_input, { creditRequests, rating }) => {
    const { sum, rate, payment } = calculateLoan(undefined, { credit_sum: HIGHEST_LOAN });
    return {
      credit_requests: presentRequests(creditRequests),
      rating,
      potential: rating && {
        // What the bank lets him pay a month.
        consumer_loan: { decision: "approved", amount: payment },
        credit_max: sum,
        level: rating.financial_status,
        loan_rate: rate,
      },
    };
  }),

  "/credits/checkCreditLeadApplication": endpoint({ application_id: id }, ({ application_id }, { world }) => {
    checkApplication(world, String(application_id));
    return { is_valid: true };
  }),
  "/credits/saveLeadPersonalInfo": personal(
    { application_id: text, client_personal_info: personalInfo },
    ({ application_id, client_personal_info }, _account, { world }) => {
      checkApplication(world, application_id);
      world.filledApplications.set(application_id, client_personal_info);
    },
  ),
  "/credits/tagCreditLead": personal({ tag: optional(text) }, () => ({})),

  "/datvices/addDataNivuLead": endpoint(
    {
      brand_id: optional(number),
      model_id: optional(number),
      credit_amount: optional(number),
      down_payment: optional(number),
      case: oneOf("creditawait", "creditapproved", "creditunapproved", "newclient"),
    },
    () => ({}),
  ),
};
