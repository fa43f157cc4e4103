/** @jest-environment node */
import { startForTest } from "../testing";
import { findMisfits } from "./answer";
import { deals } from "./deals";

const ANNA = "79000000001";
const OLEG = "79000000005";
const VERA = "79000000006";
const PAGE = { per_page: 10, page: 1 };

let stand: Awaited<ReturnType<typeof startForTest>>;
let anna: Awaited<ReturnType<typeof stand.signIn>>;
beforeAll(async () => {
  stand = await startForTest();
  anna = await stand.signIn(ANNA);
});
afterAll(() => stand.close());

test("the stand-in server answers as the product's servers do", async () => {
  const [oleg, vera] = [await stand.signIn(OLEG), await stand.signIn(VERA)];
  const { cars } = (await anna.post("/drafts/getCars", PAGE)).data;
  const { car } = (await stand.post("/searcher/getCar", { id: 10_001 })).data;
  const loan = { endpoint: 1, car_uuid: car.uuid, params: {} };
  const bankLoan = { car_id: car.id, term_month: 60, amount: 900_000, down_payment: 0 };
  const asked: [name: keyof typeof deals, path: string, body?: object, user?: Pick<typeof anna, "post">][] = [
    ["createDraft", "/drafts/createDraft", { reg_number: "К777КК77" }],
    ["createDraft", "/drafts/createDraft", { bodyNumber: "KR000001" }],
    ["validateDraft", "/drafts/validateDraft", { data: { description: "Звоните: +7 900 000-00-01" } }],
    ["validateDraft", "/drafts/validateDraft", { data: { description: "Не бита" } }],
    ["adGetCars", "/drafts/getCars", PAGE],
    ["adGetCars", "/drafts/getCars", PAGE, oleg],
    ...cars.map(({ car_id }: { car_id: number }) => ["adGetCar", "/drafts/getCar", { car_id }]),
    ["getLoanCalculator", "/creditoffers/getLoanCalculator", loan],
    ["getLoanCalculator", "/creditoffers/getLoanCalculator", { endpoint: 2, params: {} }],
    ["createClientCreditRequest", "/credits/createClientCreditRequest", { ...loan, form_id: 1 }],
    [
      "createCreditRequestFinara",
      "/credits/createCreditRequestFinara",
      { ...bankLoan, life_insurance: true, total_insurance: false },
    ],
    [
      "createCreditRequestKavocredit",
      "/credits/createCreditRequestKavocredit",
      { sum: 900_000, car_uuid: car.uuid },
      oleg,
    ],
    ["getCreditRequestStatus", "/credits/getCreditRequestStatus"],
    ["getCreditRequestStatus", "/credits/getCreditRequestStatus", {}, vera],
    ["checkCreditLeadApplication", "/credits/checkCreditLeadApplication", { application_id: 1 }],
    ...["1001", 1002, 1004].flatMap((order_id): typeof asked => [
      ["getShortOrderInfo", "/services/getShortOrderInfo", { order_id }],
      ["makePaymentByOrderID", "/services/makePaymentByOrderID", { order_id }],
    ]),
    ["getPosHistory", "/payments/getPosHistory"],
    ["getPosHistory", "/payments/getPosHistory", {}, oleg],
  ];
  expect(Object.keys(deals).filter((name) => !asked.some(([each]) => each === name))).toEqual([]);
  for (const [name, path, body, user = anna] of asked) {
    const { status, data } = await user.post(path, body);
    expect([path, body, status, findMisfits(deals[name], data)]).toEqual([path, body, 200, []]);
  }
});

test("a body that isn't what an endpoint takes is refused", async () => {
  const { car_id } = (await anna.post("/drafts/getCars", PAGE)).data.cars[0];
  const car = { option_ids: [], images: [] };
  const wrong: [path: string, body: object][] = [
    ["createDraft", { vin: "", reg_number: "К778КК77" }],
    ["createDraft", { reg_number: "К778КК77", not_prefill: false }],
    ["createDraft", { reg_number: "К778КК77", body_number: "KR000001" }],
    ["updateDraft", { car_id: String(car_id), data: car, temp_save: true }],
    ["updateDraft", { car_id, data: { images: [] }, temp_save: true }],
    ["updateDraft", { car_id, data: { ...car, year: "2019" }, temp_save: true }],
    ["updateDraft", { car_id, data: { ...car, documents: { pts: { front: "photo" } } }, temp_save: true }],
    ["updateDraft", { car_id, data: car, temp_save: true, last_step: "preview" }],
    ["getCar", { car_id: String(car_id) }],
    ["unpublish", { car_id, reason_code: "other" }],
  ].map(([name, body]) => [`/drafts/${name}`, body as object]);
  const loan = { endpoint: 2, params: { credit_term: 12.5 } };
  wrong.push(
    ["/creditoffers/getLoanCalculator", loan],
    ["/credits/createClientCreditRequest", { endpoint: 2, params: {} }],
    ["/credits/saveLeadPersonalInfo", { application_id: "1", client_personal_info: { family_name: "Соколова" } }],
  );
  for (const [path, body] of wrong) {
    expect([path, body, (await anna.post(path, body)).error?.code]).toEqual([path, body, "InvalidRequest"]);
  }
});
