import { Calculator, hasFailed } from "./Calculator";
import { getMonthlyPayment } from "./selectors";
import { holdAnswers, offer, SUM } from "./testBank";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

/** Numbers below a limit that are the same in every run. */
function randomFrom(seed: number) {
  let last = seed;
  return (limit: number) => {
    last = (last * 48_271) % 2_147_483_647;
    return last % limit;
  };
}

const BANKS = [1, 2];

test("whatever is chosen and sent while answers are late and out of order, the request is what is shown", async () => {
  const requests: Promise<{ sent: unknown } | undefined>[] = [];
  for (let run = 1; run <= 40; run += 1) {
    const random = randomFrom(run);
    const calls = holdAnswers();
    const calculator = new Calculator({ endpoint: "car", carUuid: "c" });
    void calculator.load();
    calls.splice(0)[0].answer({ forms: BANKS.map((id) => offer(id, 100)) });
    await jest.advanceTimersByTimeAsync(0);

    const seen = (id: number) => ({
      sum: calculator.valuesOf(id)?.get().values[SUM],
      payment: getMonthlyPayment(calculator.get().forms, id),
    });
    const answer = () => {
      const [call] = calls.splice(random(calls.length || 1), 1);
      if (!call) return;
      const { formId = 0, sum = 0 } = call;
      if (random(6) === 0) call.fail(new Error("500"));
      // This bank lends whole tens.
      else call.answer({ forms: [offer(formId, Math.ceil(sum / 10) * 10)] });
    };
    const send = async (id: number) => {
      const values = await calculator.settle(id);
      return values && { run, sent: values[SUM], ...seen(id) };
    };
    const steps = [
      (id: number) => calculator.valuesOf(id)?.change(SUM, 1 + random(900)),
      (id: number) => calculator.refresh(id),
      (id: number) => requests.push(send(id)),
      answer,
      answer,
    ];
    for (let step = 0; step < 60; step += 1) {
      steps[random(steps.length)](BANKS[random(BANKS.length)]);
      await jest.advanceTimersByTimeAsync(random(3) * 200);
    }
    for (let quiet = 0; quiet < 3; quiet = calls.length > 0 ? 0 : quiet + 1) {
      answer();
      await jest.advanceTimersByTimeAsync(400);
    }
    for (const id of BANKS) {
      const { sum, payment } = seen(id);
      if (!hasFailed(calculator.get(), id)) expect({ run, id, payment }).toEqual({ run, id, payment: sum });
    }
    expect(calculator.get().loading).toBe(false);
  }
  const sent = (await Promise.all(requests)).filter((request) => request !== undefined);
  expect(sent).toEqual(sent.map((request) => ({ ...request, sum: request.sent, payment: request.sent })));
  expect(sent.length).toBeGreaterThan(50);
});
