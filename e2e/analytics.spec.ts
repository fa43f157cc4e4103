import type { Page } from "@playwright/test";
import { ONBOARDING_CLOSE } from "@/modules/onboarding/types";
import { type App, test as base, expect, type StandRequest } from "./harness";

interface Event {
  event: string;
  data: { name: string; value: string }[];
  device_type: string;
  device_id: string;
  subject_id?: string;
  object_id?: string;
}

const ADD_EVENTS = "/clickstream/addEvents";
const ADD_EVENT = "/clickstream/addEvent";

const eventsOf = ({ body }: StandRequest) => (body as { events: Event[] }).events;
const names = (events: Event[]) => events.map(({ event }) => event);
const parameters = (event?: Event) => Object.fromEntries((event?.data ?? []).map(({ name, value }) => [name, value]));

interface Fixtures {
  /** Opens the app as its users get it, and leads them past the introduction. */
  report(): Promise<App>;
  /** What the server got in batches, whether it took them or not. */
  batches(): Promise<Event[][]>;
}

const test = base.extend<Fixtures>({
  report: async ({ open, stand }, use) => {
    await use(async () => {
      await stand.config({ isTutorial: false });
      const app = await open({ build: "prod" });
      await app.isAt("onboarding");
      await app.dispatch(ONBOARDING_CLOSE);
      await app.isAt("search");
      return app;
    });
  },
  batches: async ({ stand }, use) => {
    await use(async () => (await stand.requests(ADD_EVENTS)).map(eventsOf));
  },
});

test("a guest's first batch tells of the start and the first screen, and of no user", async ({
  report,
  batches,
  stand,
}) => {
  await report();
  await expect.poll(batches).not.toHaveLength(0);
  const [events] = await batches();
  const find = (name: string) => events.find(({ event }) => event === name);
  expect(parameters(find("open_app"))).toEqual({ store: "Velora" });
  expect(parameters(find("screen_view"))).toEqual({ screen_name: "search" });
  for (const event of events) {
    expect(event.device_id).not.toBe("");
    expect(event).not.toHaveProperty("subject_id");
  }
  const links = await stand.requests("linkDeviceWithSubject");
  expect(links.map(({ body }) => body)).toEqual([{ device_id: events[0].device_id }]);
});

test("while the server fails, events keep their order and their number", async ({ page, report, batches, stand }) => {
  await stand.rule({ path: ADD_EVENTS, times: 2, status: 503, body: {} });
  const app = await report();
  await page.getByRole("tab", { name: "Избранное" }).click();
  await page.getByRole("tab", { name: "Чат" }).click();
  for (let turn = 0; turn < 3; turn++) await app.run(({ Clickstream }) => Clickstream.next());

  const [first, second, third, ...later] = await batches();
  expect(second.slice(0, first.length)).toEqual(first);
  expect(third.slice(0, second.length)).toEqual(second);
  const arrived = [third, ...later].flat();
  expect(names(arrived).filter((name) => name.startsWith("tabbar_"))).toEqual(["tabbar_favorites", "tabbar_chat"]);
  expect(JSON.stringify(arrived)).not.toContain("clickstream");
});

test("what a link says in words stays out of the events", async ({ page, report, batches }) => {
  await report();
  const url = "https://velora.example/chat/common?from=push&send_message=Мой паспорт 4509 123456";
  await page.evaluate((detail) => window.dispatchEvent(new CustomEvent("velora:url", { detail })), { url });
  const opened = async () => (await batches()).flat().find(({ event }) => event === "app_url_open");
  await expect.poll(opened).toBeDefined();
  expect(parameters(await opened()).parameters).toContain("push");
  expect(JSON.stringify(await batches())).not.toMatch(/паспорт|4509/i);
});

/** Nothing is sent just because time has passed. The helpers come to the console after the first screen. */
async function stopClock(app: App): Promise<void> {
  await expect.poll(() => app.run((velora) => "Looper" in velora)).toBe(true);
  await app.run(({ Looper }) => Looper.stop("clickstream"));
}

const hide = (page: Page) =>
  page.evaluate(() => {
    Object.defineProperty(document, "hidden", { value: true });
    document.dispatchEvent(new window.Event("visibilitychange"));
  });

test("what waits leaves when the app is hidden", async ({ page, report, batches }) => {
  const app = await report();
  await stopClock(app);
  await page.getByRole("tab", { name: "Профиль" }).click();
  await hide(page);
  await expect.poll(async () => names((await batches()).flat())).toContain("tabbar_profile");
});

/** Three hundred events of an own name, 100 KB in all; the names count them. */
const recordMany = (app: App) =>
  app.run(({ Clickstream }) => {
    const data = [{ name: "text", value: "x".repeat(300) }];
    for (let number = 0; number < 300; number++) Clickstream.onSendCustomEvent(`many${number}`, data);
  });
const MANY = Array.from({ length: 300 }, (_, number) => `many${number}`);
const manyOf = (events: Event[]) => names(events).filter((name) => String(name).startsWith("many"));

test("an event that the server refuses holds back none of the hundreds around it", async ({ report, stand }) => {
  const app = await report();
  await app.run(({ Clickstream }) => Clickstream.next());
  await stand.forget();
  await recordMany(app);
  await app.run(({ Clickstream }) => {
    const bad = Clickstream.queue.queue.find(({ event }) => event === "many100");
    Object.assign(bad ?? {}, { device_type: "toaster" });
    return Clickstream.next();
  });
  await app.run(({ Clickstream }) => Clickstream.next());
  // The requests tell what was sent, not what was taken: a batch is good when all of it is.
  const taken = (await stand.requests(ADD_EVENTS))
    .map(eventsOf)
    .filter((batch) => batch.every(({ device_type }) => device_type !== "toaster"));
  expect(manyOf(taken.flat())).toEqual(MANY.filter((name) => name !== "many100"));
  expect(await app.run(({ Clickstream }) => Clickstream.queue.size)).toBe(0);
});

test("when the app is left, 100 KB of waiting events get through: a part at once, the rest at the next start", async ({
  page,
  open,
  report,
  batches,
  stand,
}) => {
  const app = await report();
  await app.run(({ Clickstream }) => Clickstream.next());
  await stand.forget();
  await stopClock(app);
  await recordMany(app);
  await hide(page);
  await expect.poll(() => app.isStored("clickstreamQueue", "many299")).toBe(true);
  await page.goto("about:blank");
  await expect.poll(async () => manyOf((await batches()).flat()).length).toBeGreaterThan(50);
  expect(manyOf((await batches()).flat()).length).toBeLessThan(300);

  const again = await open({ build: "prod" });
  await again.run(({ Clickstream }) => Clickstream.next());
  await expect.poll(async () => manyOf((await batches()).flat()).length).toBe(300);
  expect(manyOf((await batches()).flat())).toEqual(MANY);
});

test("leads begun offline all arrive", async ({ context, report, stand }) => {
  const app = await report();
  await context.setOffline(true);
  await app.run(({ clickstreamEvents }) => {
    void clickstreamEvents.onSendLead({ point: "discuss_btn", place: "from_card_car" });
    void clickstreamEvents.onSendLead({ point: "promo", place: "from_main" });
  });
  await context.setOffline(false);
  const leads = async () =>
    (await stand.requests(ADD_EVENT)).filter(({ path }) => path.endsWith(ADD_EVENT)).map(({ body }) => body as Event);
  await expect.poll(async () => (await leads()).length).toBe(2);
  expect((await leads()).map((lead) => [lead.event, lead.object_id, parameters(lead).point])).toEqual([
    ["lead", "0", "discuss_btn"],
    ["lead", "0", "promo"],
  ]);
});
