import type { Page } from "@playwright/test";
import { enterCode, expect, type Stand, test } from "./harness";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

async function signIn(page: Page, stand: Stand, phone: string) {
  await page.getByRole("textbox").fill(phone);
  await enterCode(page, stand, `7${phone}`);
}

test("a guest orders a model from its brand's page: he signs in, and the manager learns which one", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ link: "/tesla" });
  await app.isAt("tesla");
  await page.getByText("Написать менеджеру").tap();
  await app.isAt("kavoid");
  await app.pressBack();
  await app.isAt("tesla");
  const order = button(page, "Заказать");
  await order.nth(0).tap();
  await expect(page.getByText(/оформит ваш заказ на Model 3/)).toBeVisible();
  await app.pressBack();
  await app.isAt("tesla");
  await order.nth(1).tap();
  await expect(page.getByText(/оформит ваш заказ на Model Y/)).toBeVisible();
  await signIn(page, stand, "9000000001");
  await app.isAt("chat");
  await expect(page.getByText("Предзаказ Tesla")).toBeVisible();
  await expect(page.getByText("Здравствуйте, интересует заявка на Model Y")).toBeVisible();
  await expect(page.getByText("Здравствуйте, интересует заявка на Model 3")).toHaveCount(0);
});

test("a brand's page that doesn't load says so, and comes at the second try", async ({ page, stand, open }) => {
  await stand.rule({ path: "getDictionaryList", status: 500, body: {} });
  const app = await open({ link: "https://velora.example/tesla" });
  await app.isAt("tesla");
  await expect(page.getByText("Не удалось загрузить")).toBeVisible();
  await stand.dropRules();
  await button(page, "Повторить").tap();
  await expect(button(page, "Заказать").first()).toBeVisible();
});

test("an order that a push message has covered isn't placed by the next login, nor does its own login stay", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ link: "https://velora.example/tesla" });
  await app.isAt("tesla");
  await page.getByText("Написать менеджеру").tap();
  await app.isAt("kavoid");
  await stand.push({ opened: true, data: { event_name: "news" } });
  await app.isAt("news");
  await app.run(
    ({ Deeplink }) => void Deeplink.onLinking("https://velora.example/my-cars/new?is_show_onboarding=false"),
  );
  await signIn(page, stand, "9000000001");
  await app.isAt("adsubmission");
  await app.pressBack();
  await app.isAt("news");
  await app.pressBack();
  await app.isAt("tesla");
});

test("the manager who finds a car waits in the chat behind the login", async ({ page, stand, open }) => {
  const app = await open({ link: "https://velora.example/carSelection" });
  await app.isAt("carselection");
  await button(page, "Войти").tap();
  await signIn(page, stand, "9000000001");
  await app.isAt("chat");
  const context = () =>
    app.run(({ store }) => {
      const { chats, targetIdChat = "" } = store.getState().chat;
      return chats[targetIdChat]?.context_type;
    });
  await expect.poll(context).toBe("car_select");
});

test("a poll asks what follows from the answers, sends them once and leads on", async ({ page, stand, open }) => {
  const app = await open();
  const openPoll = () => app.dispatch("Polls/POLLS_OPEN", { pollsName: "qualification" });
  await openPoll();
  await button(page, "Закрыть").tap();
  await app.isAt("search");
  await openPoll();
  const answer = (name: RegExp) => page.getByRole("radio", { name });
  const next = button(page, "Далее");
  const done = button(page, "Готово");
  await expect(next).toBeDisabled();
  await answer(/купить/).tap();
  await next.tap();
  await answer(/Позже/).tap();
  await button(page, "Вернуться").tap();
  await expect(answer(/купить/)).toBeChecked();
  await answer(/Просто смотрю/).tap();
  await expect(done).toBeVisible();
  await answer(/купить/).tap();
  await next.tap();
  await answer(/Позже/).tap();

  await stand.rule({ path: "/polls/setAnswers", times: 1, status: 500, body: {} });
  await done.tap();
  await expect(page.getByText(/Не удалось отправить ответы/)).toBeVisible();
  await stand.forget();
  await done.dblclick();
  await expect(page.getByText("Спасибо за ваши ответы")).toBeVisible();
  expect(await stand.bodies("/polls/setAnswers")).toEqual([{ name: "qualification", ids: [1, 12] }]);
  await button(page, "Хорошо, спасибо").tap();
  await app.isAt("listcar");
});
