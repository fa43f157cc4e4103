import type { Page } from "@playwright/test";
import { ADSUBMISSION_OPEN_INFO, ADSUBMISSION_SHOW_TOAST } from "@/modules/adsubmission/types";
import { CHAT_CLOSE, CHAT_OPEN_CHAT } from "@/modules/chat/types";
import { FILTER_OPEN } from "@/modules/filter/types";
import { ANNA, type App, expect, test } from "./harness";

/** Calls fail in the way of those to the chat: the home screen's compilations, and one that nobody can run again. */
const failCalls = (app: App) =>
  app.run(({ actions }) => {
    const error = { isShowErrorApp: true, response: { code: 500 } };
    for (const nameAction of ["search.onLoadCompilations", "search.unknown"]) {
      actions.info.onOpenError({ nameAction, options: {}, error });
    }
  });

const heading = (page: Page, name: string) => page.getByRole("heading", { name });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("what failed is told once, tried again at one press, and reported", async ({ page, stand, open }) => {
  const app = await open();
  const compilations = () => stand.requests("/searcher/getCarsSelections");
  await expect.poll(async () => (await compilations()).length).toBe(1);
  await stand.forget();

  await failCalls(app);
  await expect(heading(page, "Что-то пошло не так")).toHaveCount(1);
  await button(page, "Попробовать").dblclick();
  await app.isAt("search");
  await expect(heading(page, "Что-то пошло не так")).toHaveCount(0);
  await expect.poll(async () => (await compilations()).length).toBe(1);
  await expect.poll(async () => (await stand.requests("/huginn/")).length).toBe(1);
  const [{ body }] = await stand.requests("/huginn/");
  expect(body).toMatchObject({
    type: "error",
    device_info: { selectBtn: "Refresh", mapErrorRequests: [{ name: "search.onLoadCompilations" }, {}] },
  });
});

test("without a network a bubble says so, except over the chat, and failed calls say nothing", async ({
  page,
  open,
}) => {
  const app = await open();
  const bubble = page.getByText("Отсутствует интернет-соединение");
  const isOnline = () => app.run(({ store }) => store.getState().app.isNetConnected);
  const goOffline = async (isOffline: boolean) => {
    await page.context().setOffline(isOffline);
    await expect.poll(isOnline).toBe(!isOffline);
  };
  await app.dispatch(CHAT_OPEN_CHAT);
  await app.isAt("chat");
  await goOffline(true);
  await expect(bubble).toHaveCount(0);
  await goOffline(false);
  await app.dispatch(CHAT_CLOSE);
  await app.isAt("search");

  await goOffline(true);
  await expect(bubble).toBeVisible();
  await app.dispatch(CHAT_OPEN_CHAT);
  await expect(bubble).toHaveCount(0);
  await app.dispatch(CHAT_CLOSE);
  await expect(bubble).toBeVisible();
  await failCalls(app);
  await app.isAt("search");
  // The page below takes presses.
  await page.getByRole("tab", { name: "Избранное" }).click();
  await app.isAt("favorites");
  await goOffline(false);
  await expect(bubble).toHaveCount(0);
});

test("without a network the signs of a failure, and of a way out, have their pictures", async ({ page, open }) => {
  const arrived = page.waitForResponse(/ic_send/);
  const app = await open({ user: ANNA });
  await (await arrived).finished();
  await app.run(({ Deeplink }) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/chat_501_car_select`));
  const field = page.getByRole("textbox", { name: "chat_textInput" });
  await expect(field).toBeVisible();
  await page.context().setOffline(true);
  await field.fill("Ещё вопрос");
  const arrow = page.getByRole("button", { name: "chat_sendButton" }).locator("img");
  await expect.poll(() => arrow.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});

test("a device that is blocked from the first request on learns of it once, and can write to support", async ({
  page,
  stand,
  open,
}) => {
  const headers = { "x-is-attack": "1", "x-request-id": "r-77", "x-remote-ip": "10.1.2.3" };
  await stand.rule({ path: "/searcher/", status: 403, headers });
  const app = await open();
  await expect(heading(page, "Вы заблокированы нашей службой кибербезопасности")).toHaveCount(1);
  await expect(page.getByRole("textbox")).toBeFocused();
  await page.keyboard.press("ControlOrMeta+A");
  await page.keyboard.type("Не открываются объявления");

  const mail = page.waitForRequest(/^mailto:/);
  await button(page, "Отправить").tap();
  const link = new URL((await mail).url());
  expect(link.searchParams.get("body")).toBe("Не открываются объявления\n\nID запрос:r-77\nIP:10.1.2.3");
  await app.pressBack();
  await app.isAt("search");
});

test("whoever has sent an ad is asked what comes next, and then for documents", async ({ page, open }) => {
  const app = await open();
  const finish = () => app.dispatch(ADSUBMISSION_OPEN_INFO, { mod: "adComplete" });
  await finish();
  await expect(heading(page, "Ваше объявление создано!")).toBeVisible();
  await expect(button(page, "Ок, хорошо")).toHaveCount(0);
  await page.getByText("Да, хочу приобрести").tap();
  await page.getByText("Пока просто смотрю").tap();
  await app.isAt("listcar");

  await finish();
  await button(page, "Ок, хорошо").tap();
  await expect(page.getByText("Добавьте свои документы")).toBeVisible();
  await button(page, "Пропустить").tap();
  await app.isAt("listcar");
});

test("the way to a loan is explained before it is taken", async ({ page, open }) => {
  const app = await open();
  await app.run(
    ({ store, actions }, [type]) => {
      const callback = () => void store.dispatch({ type });
      actions.info.startOnboarding({ type: "CREDIT", callback });
    },
    [FILTER_OPEN] as const,
  );
  await expect(heading(page, "Как купить авто в кредит?")).toBeVisible();
  await button(page, "Получить автокредит").tap();
  await app.isAt("filter");
  await expect(heading(page, "Как купить авто в кредит?")).toHaveCount(0);
});

test("a toast lets touches pass beside it, acts at a press, and goes by itself", async ({ page, open }) => {
  const app = await open();
  const text = "Объявление на модерации";
  await app.dispatch(ADSUBMISSION_SHOW_TOAST, { text, time: 60_000 });
  await expect(page.getByText(text)).toBeVisible();
  await page.getByRole("tab", { name: "Избранное" }).tap();
  await app.isAt("favorites");
  await page.getByRole("button", { name: "Закрыть" }).tap();
  await expect(page.getByText(text)).toHaveCount(0);

  await app.run(
    ({ store }, [type, method]) =>
      void store.dispatch({
        type,
        payload: { text: "Открыть", time: 60_000, method: () => store.dispatch({ type: method }) },
      }),
    [ADSUBMISSION_SHOW_TOAST, FILTER_OPEN] as const,
  );
  await button(page, "Открыть").tap();
  await app.isAt("filter");
  await app.dispatch(ADSUBMISSION_SHOW_TOAST, { text });
  await expect(page.getByText(text)).toBeVisible();
  await expect(page.getByText(text)).toHaveCount(0);
});
