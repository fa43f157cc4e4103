import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slCreditStatusList } from "./credit";
import { slCreditFlyer } from "./creditFlyer";

const HOUR = 3_600_000;
const ago = (hours: number) => new Date(Date.now() - hours * HOUR).toISOString();
const statusesOf = (creditStatuses: object) =>
  slCreditStatusList(restoreSlices(makeTestStore(), { user: { creditStatuses } }));

test.each([
  ["created", 0.5, "none"],
  ["created", 2, "created"],
  ["created", 23, "none"],
  ["approved", 23, "approved"],
  ["approved", 31 * 24, "none"],
])("a request that was %s %p hours ago counts as %s", (status, hours, expected) => {
  expect(statusesOf({ pos: { status, updatedAt: ago(hours) }, finara: {} })).toMatchObject({
    pos: { status: expected },
    finara: { status: "none" },
  });
});

test("a request tells what was asked for and agreed to; the largest after the first consent stands for all", () => {
  const request = (status: string, amount: number, more = {}) => ({ status, amount, updatedAt: ago(2), ...more });
  const car = { carUid: "a", carTitle: "Лада", amountApproved: 7, downPayment: 0, sumInsured: 0 };
  const banks = { pos: request("refused", 900), finara: request("approved", 5, car), third: request("refused", 8) };
  const { finara, someBank } = statusesOf(banks);
  expect(finara).toMatchObject({
    car: { uuid: "a", title: "Лада" },
    isDownPayment: false,
    amountRequested: 5,
    amount: 7,
  });
  expect(finara?.sumInsured).toBeUndefined();
  expect(someBank?.amount).toBe(8);
  expect(statusesOf({}).someBank).toEqual({ status: "none" });
});

const rated = { status: "high", expiredDate: "2099-01-01T00:00:00Z" };
const openCar = {
  brand: "Лада",
  labels: [{ code: "SALE" }],
  loan_offer: { min_monthly_payment: 9000 },
  loan_offers: [{ credit_offer_id: 3 }],
};
const flyer = (show: object | undefined, { user = {}, car = {}, type = "pos" } = {}) => {
  // biome-ignore lint/suspicious/noTemplateCurlyInString: the server's own placeholder
  const types = [{ type, show, title: "${openCar.autoInfo.brand} в кредит" }];
  return slCreditFlyer(
    restoreSlices(makeTestStore(), {
      user: { creditPotential: rated, creditLimitPotential: { level: "A" }, ...user },
      searcher: { openCar: { ...openCar, ...car } },
      dictionaries: { constantsSupport: { "widget.creditFlyerV8": { value: { types } } } },
    }),
  );
};

test("a loan is offered to those whom all rules name", () => {
  const rules = { creditRating: ["high"], creditLimitPotentialLevel: ["A"], label: ["NEW", "SALE"], offerId: [3] };
  expect(flyer(rules)).toEqual({ type: "pos", title: "Лада в кредит", text: "", btnText: "" });
  expect(flyer(undefined)).toBeDefined();
  expect(
    flyer({ creditRating: ["undefined"] }, { user: { creditPotential: { ...rated, expiredDate: ago(1) } } }),
  ).toBeDefined();
  for (const name of Object.keys(rules)) {
    for (const wrong of [["other"], [], "high"]) expect(flyer({ ...rules, [name]: wrong })).toBeUndefined();
  }
  expect(flyer({ region: ["7"] })).toBeUndefined();
  expect(flyer(rules, { car: { loan_offer: undefined } })).toBeUndefined();

  const user = { creditStatuses: { pos: { status: "approved", updatedAt: ago(2) } } };
  expect(flyer(rules, { user })).toBeUndefined();
  expect(flyer(rules, { user, type: "other" })).toBeDefined();
});
