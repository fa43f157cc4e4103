import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { type CreditFormBlock, RestV2 } from "@/api";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { CreditForms, type CreditFormsProps } from "./CreditForms";
import { CreditFormsModal } from "./CreditFormsModal";
import { ENABLED, holdAnswers, offer } from "./testBank";

const FORMS = [offer(1, 100), offer(2, 200)];

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  cleanup();
  jest.restoreAllMocks();
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const draw = (props: CreditFormsProps = {}) =>
  render(
    <StoreProvider store={makeTestStore()}>
      <CreditForms endpoint="car" carUuid="c" {...props} />
    </StoreProvider>,
  );

const field = () => screen.getByRole<HTMLInputElement>("textbox");
const choose = (sum: number) => fireEvent.change(field(), { target: { value: String(sum) } });
const open = (bank: number) => fireEvent.click(screen.getByRole("radio", { name: `Банк ${bank}` }));
const button = () => screen.queryByText("Отправить");
/** The sum on the slider, and that for which the payment was calculated; nothing while that is being done. */
const seen = () => [Number(field().value), Number(screen.queryByText(/ ₽$/)?.textContent?.split(" ")[0])];

/** Shows the forms of two banks. */
async function begin(props?: CreditFormsProps) {
  const calls = holdAnswers();
  draw(props);
  calls[0].answer({ forms: FORMS });
  await pass(0);
  return calls;
}

test("an answer for a sum that is no longer chosen changes nothing; what the server itself changes is shown", async () => {
  const calls = await begin();
  choose(300);
  await pass(300);
  choose(400);
  calls[1].answer({ forms: [offer(1, 300)] });
  await pass(299);
  expect(seen()).toEqual([400, 100]);
  await pass(1);
  calls[2].answer({ forms: [offer(1, 350)] });
  await pass(0);
  expect(seen()).toEqual([350, 350]);
  await pass(300);
  expect(calls.map(({ formId, sum }) => [formId, sum])).toEqual([
    [undefined, undefined],
    [1, 300],
    [1, 400],
    [1, 350],
  ]);
});

test("each bank is asked for its own sum, also for the one that another was asked for", async () => {
  const calls = await begin();
  choose(300);
  open(2);
  choose(300);
  await pass(300);
  calls[1].answer({ forms: [offer(2, 300)] });
  await pass(0);
  calls[2].answer({ forms: [offer(1, 300)] });
  await pass(0);
  expect(calls.slice(1).map(({ formId, sum }) => [formId, sum])).toEqual([
    [2, 300],
    [1, 300],
  ]);
  expect(seen()).toEqual([300, 300]);
  open(1);
  expect(seen()).toEqual([300, 300]);
});

test("a request waits for the figures of what is chosen, and isn't sent when they turn out otherwise", async () => {
  const calls = await begin();
  const press = async () => {
    fireEvent.click(screen.getByText("Отправить"));
    await pass(0);
  };
  choose(300);
  await press();
  expect(calls.at(-1)).toMatchObject({ name: "getLoanCalculator", sum: 300 });
  calls[1].answer({ forms: [offer(1, 250)] });
  await pass(500);
  expect(seen()).toEqual([250, 250]);
  calls[2].answer({ forms: [offer(1, 250)] });
  await pass(400);
  await press();
  expect(calls.slice(3)).toMatchObject([{ name: "createClientCreditRequest", formId: 1, sum: 250 }]);
});

test("a press on the button beside a sum that can't be had only corrects it; the next one sends what stands there", async () => {
  const calls = await begin();
  const press = async () => {
    fireEvent.click(screen.getByText("Отправить"));
    await pass(500);
  };
  act(() => field().focus());
  choose(0);
  await pass(300);
  calls[1].answer({ forms: [offer(1, 1)] });
  await pass(400);
  expect(field().value).toBe("0");
  await press();
  expect([field().value, calls.length]).toEqual(["1", 2]);
  await press();
  expect(calls.slice(2)).toMatchObject([{ name: "createClientCreditRequest", sum: 1 }]);
});

test("a term of two and a half years stands there in months, and is sent so", async () => {
  const logicType = "CREDIT_FORM_BLOCK_SLIDER_LOGIC_TYPE_CREDIT_TERM" as const;
  const slider = { logicType, title: "Срок", declination: "год,года,лет", value: 30, minValue: 12, maxValue: 84 };
  const term = { blockType: "CREDIT_FORM_BLOCK_BLOCK_TYPE_SLIDER", slider: { state: ENABLED, ...slider } } as const;
  const calls = holdAnswers();
  draw();
  calls[0].answer({ forms: [offer(1, 100, [term])] });
  await pass(0);
  const months = screen.getByRole<HTMLInputElement>("textbox", { name: "Срок" });
  expect([months.value, screen.getByText("месяцев")]).toEqual(["30", expect.anything()]);
  fireEvent.change(months, { target: { value: "31" } });
  await pass(300);
  expect(jest.mocked(RestV2.request).mock.calls.at(-1)?.[1]).toMatchObject({ params: { creditTerm: 31 } });
});

test("without figures none of another sum stand there, and nothing can be sent; a bank is asked again when it is opened", async () => {
  const onChangeMonthlyPayment = jest.fn();
  const calls = await begin({ onChangeMonthlyPayment });
  choose(300);
  await pass(300);
  calls[1].fail(new Error("500"));
  await pass(0);
  expect(button()).toBeNull();
  expect(screen.getByText("Не удалось загрузить расчет")).toBeTruthy();
  expect(screen.queryByText(/₽/)).toBeNull();
  expect(onChangeMonthlyPayment).toHaveBeenLastCalledWith({ monthPayment: undefined });
  open(2);
  expect(button()).toBeNull();
  calls[2].answer({ forms: [offer(2, 200)] });
  await pass(0);
  expect(button()).toBeTruthy();
  expect(seen()).toEqual([200, 200]);
  open(1);
  await pass(0);
  expect(calls[3]).toMatchObject({ formId: 1, sum: 300 });
  // There is no offer for this sum.
  calls[3].answer({ forms: [] });
  await pass(0);
  expect(button()).toBeNull();
});

test.each([
  ["a quick answer", 250, []],
  ["a slow one", 1000, [300, 1400]],
])("%s after %s ms changes the figures into placeholders and back at %j", async (_which, ms, expected) => {
  const calls = await begin();
  choose(300);
  await pass(300);
  const changes: number[] = [];
  let isLoading = false;
  for (let time = 0; time <= 1600; time += 50) {
    if (time === ms) calls[1].answer({ forms: [offer(1, 300)] });
    if (isLoading !== (button() === null)) {
      isLoading = !isLoading;
      changes.push(time);
    }
    await pass(50);
  }
  expect(changes.map((time) => Math.floor(time / 100) * 100)).toEqual(expected);
});

test("tells its host of the payment in view, and that there are no offers", async () => {
  const onChangeMonthlyPayment = jest.fn();
  await begin({ onChangeMonthlyPayment });
  open(2);
  expect(onChangeMonthlyPayment.mock.calls).toEqual([
    [{ monthPayment: undefined }],
    [{ monthPayment: 100 }],
    [{ monthPayment: 200 }],
  ]);
  cleanup();
  jest.spyOn(RestV2, "request").mockRejectedValueOnce(new Error("500")).mockResolvedValueOnce({ forms: [] });
  const onInit = jest.fn();
  const views = [draw({ onInit }), draw({ onInit, endpoint: "landing" })];
  await pass(1000);
  expect(onInit.mock.calls).toEqual([[false], [false]]);
  expect(views.map(({ container }) => container.textContent)).toEqual(["", ""]);
});

test("a product that the bank hides isn't offered, and white words stand on grey where it names no colour", async () => {
  const product = (title: string, state: "ENABLE" | "HIDE") => ({
    productCode: title,
    title,
    state: `CREDIT_FORM_BLOCK_STATE_${state}` as const,
  });
  const extra: CreditFormBlock[] = [
    {
      blockType: "CREDIT_FORM_BLOCK_BLOCK_TYPE_SWITCH",
      switch: { additionalProducts: { items: [product("Каско", "ENABLE"), product("Жизнь", "HIDE")] } },
    },
    {
      blockType: "CREDIT_FORM_BLOCK_BLOCK_TYPE_LABELS",
      labels: { state: ENABLED, labels: [{ code: "a", title: "Выгодно", backgroundColor: "" }] },
    },
  ];
  const calls = holdAnswers();
  draw();
  calls[0].answer({ forms: [offer(1, 100, extra)] });
  await pass(0);
  expect(screen.getAllByRole("switch").map((button) => button.getAttribute("aria-label"))).toEqual(["Каско"]);
  expect(document.querySelector('[style*="rgb(156, 168, 180)"]')?.textContent).toBe("Выгодно");
});

test("the sheet says when there are no offers, and tries again when they can't be loaded", async () => {
  const calls = holdAnswers();
  render(
    <StoreProvider store={makeTestStore()}>
      <CreditFormsModal isShow endpoint="car" carUuid="c" onClose={jest.fn()} />
    </StoreProvider>,
  );
  await pass(100);
  expect(screen.queryByText("Нет предложений")).toBeNull();
  calls[0].fail(new Error("500"));
  await pass(0);
  fireEvent.click(screen.getByText("Повторить"));
  calls[1].answer({ forms: [] });
  await pass(0);
  expect(screen.getByText("Нет предложений")).toBeTruthy();
  expect(screen.queryByText("Повторить")).toBeNull();
});
