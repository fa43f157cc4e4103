import { crash } from "@/platform/crash";
import { perf } from "@/platform/perf";
import { PerformanceService } from "@/services/Performance";
import { Ziraderiror } from "@/services/Ziraderiror";

jest.mock("@/platform/perf", () => {
  const trace = { stop: jest.fn(), putAttribute: jest.fn(), putMetric: jest.fn() };
  const metric = {
    start: jest.fn(),
    stop: jest.fn(),
    setHttpResponseCode: jest.fn(),
    setRequestPayloadSize: jest.fn(),
    setResponseContentType: jest.fn(),
    setResponsePayloadSize: jest.fn(),
  };
  return {
    perf: { enable: jest.fn(async () => {}), trace: jest.fn(async () => trace), httpMetric: jest.fn(() => metric) },
  };
});
jest.mock("@/platform/crash", () => {
  const transaction = { startTimestamp: 0, setTag: jest.fn(), setContext: jest.fn(), finish: jest.fn() };
  return { crash: { transaction: jest.fn(() => transaction) } };
});

const transaction = crash.transaction({ name: "", op: "" });

test("measures alone until the crash reporter is attached, then both record the same", async () => {
  const service = new PerformanceService();
  const trace = await perf.trace("");
  await service.startTrace("early").stop();
  expect(transaction.finish).not.toHaveBeenCalled();

  await service.init({ ziraderiror: Ziraderiror });
  const handle = service.startTrace("socket/getUser");
  await Promise.all([handle.putAttribute("message", "late"), handle.putAttribute("none", 0)]);
  await Promise.all([handle.putMetric("code", 0), handle.putMetric("text", "5")]);
  await handle.stop();
  expect(jest.mocked(trace.putAttribute).mock.calls).toEqual([["message", "late"]]);
  expect(jest.mocked(trace.putMetric).mock.calls).toEqual([["code", 0]]);
  expect(jest.mocked(transaction.setTag).mock.calls).toEqual([["message", "late"]]);
  expect(jest.mocked(transaction.setContext).mock.calls).toEqual([["code", { value: 0 }]]);
  expect(transaction.finish).toHaveBeenCalledTimes(1);
});

test("a request is recorded without the secrets in its address, and 0 as nothing", async () => {
  const service = new PerformanceService();
  await service.init({ ziraderiror: Ziraderiror });
  const metric = service.newHttpMetric("https://x.ru/cars?page=2&token=s1", "GET");
  await metric.start();
  metric.setHttpResponseCode(0);
  metric.setResponsePayloadSize(120);
  await metric.stop();
  expect(jest.mocked(perf.httpMetric).mock.lastCall?.join()).not.toContain("s1");
  expect(perf.httpMetric("", "").setHttpResponseCode).toHaveBeenCalledWith(null);
  expect(transaction.setContext).toHaveBeenLastCalledWith("http", {
    url: "https://x.ru/cars?page=2&token=[hidden]",
    method: "GET",
    statusCode: null,
    requestSize: null,
    responseSize: 120,
    responseContentType: null,
  });
});
