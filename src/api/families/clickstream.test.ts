import { http } from "@/platform/http";
import { clickstreamAddEvents } from "./clickstream";

test("a post that nobody answers is given up, so that the events behind it can leave", async () => {
  jest.useFakeTimers();
  const silence = async (_url: string, { signal }: { signal?: AbortSignal }) =>
    new Promise<never>((_resolve, reject) => {
      signal?.addEventListener("abort", () => reject(Object.assign(new Error("cancelled"), { name: "AbortError" })));
    });
  jest.spyOn(http, "plain").mockImplementation(silence);
  jest.spyOn(http, "pinned").mockImplementation(silence);
  const answer = clickstreamAddEvents({ UrlHost: "https://api.shop.ru", body: { events: [] } });
  await jest.advanceTimersByTimeAsync(60_000);
  await expect(answer).resolves.toMatchObject({ ok: false });
});
