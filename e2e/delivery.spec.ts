import type { Page } from "@playwright/test";
import { DELIVERY_SELECT } from "@/modules/delivery/types";
import { ENTER_NAME_SET_USER_INFO } from "@/modules/entername/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { ANNA, type App, expect, type Stand, test } from "./harness";

const CARD = /^listCar_view_cardAuto_[^_]+$/;

const bringTo = async (stand: Stand, ...cities: string[]) => {
  const tariffs = cities.map((to_name, to) => ({ from: 1, to, from_name: "Тула", to_name, days: 3, price: 15_000 }));
  await stand.dropRules();
  await stand.rule({ path: "/catalog/getDeliveryTariffs", body: { data: { data: { tariffs } } } });
};
const openCar = async (app: App, page: Page) => {
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: false } });
  await page.getByLabel(CARD).first().getByRole("button").first().tap();
  await app.isAt("infocar");
};

test("the city that a car is brought to outlives a restart, and waits where a car isn't brought there", async ({
  page,
  stand,
  open,
}) => {
  const delivery = page.getByLabel("infocar_autoDeilvery", { exact: true });
  await stand.config({ isNewWidgetDelivery: false });
  await bringTo(stand, "Москва", "Омск");
  let app = await open();
  await openCar(app, page);
  await delivery.getByText("Другой город").tap();
  await app.isAt("delivery");
  await expect(page.getByRole("radio")).toHaveText(["Москва", "Омск", "Другой город"]);
  await expect(page.getByRole("radio", { checked: true })).toHaveText("Другой город");
  await page.getByRole("radio", { name: "Москва" }).tap();

  const offer = ["В г. Москва", "3 дней", "Срок", "15 000\u00a0₽", "Стоимость"];
  for (const text of offer) await expect(delivery.getByText(text, { exact: true })).toBeVisible();
  await expect.poll(() => app.isStored("options", "Москва")).toBe(true);

  app = await open();
  await openCar(app, page);
  for (const text of offer) await expect(delivery.getByText(text, { exact: true })).toBeVisible();

  await bringTo(stand, "Омск");
  const similar = page.getByLabel(CARD).filter({ visible: true }).first();
  await similar.getByRole("button").first().tap();
  await expect(delivery.getByText("Другой город")).toBeVisible();
  await expect(delivery.getByText("По доставке уточните у помощника")).toBeVisible();
  expect(await app.run(({ store }) => store.getState().options.targetCityTariffs)).toBe("Москва");
});

test("the assistant is asked for the delivery that the card offers, once", async ({ page, stand, open }) => {
  await stand.config({ isNewWidgetDelivery: false });
  await bringTo(stand, "Москва");
  const app = await open();
  await app.signIn(stand, ANNA);
  await app.dispatch(ENTER_NAME_SET_USER_INFO, { user: { id: 501, given_name: "Анна" } });
  await app.dispatch(DELIVERY_SELECT, { targetCityTariffs: "Москва" });
  await openCar(app, page);
  await page.getByRole("button", { name: "infocar_autoDeilvery_openChat" }).dblclick();
  await app.isAt("chat");
  const question = "Хочу узнать подробнее про доставку в г. Москва за 3 дней и 15 000\u00a0₽.";
  await expect(page.getByText("Спасибо, вопрос передан помощнику")).toBeVisible();
  await expect(page.getByText(question)).toHaveCount(1);
});
