import type { Page } from "@playwright/test";
import { AD_LIST_OPEN_SCREEN } from "@/modules/adList/types";
import { ANNA, expect, tapTwice, test } from "./harness";

const PUBLISHED = 20_001;

const card = (page: Page, id: number) => page.getByLabel(`adList_view_cardAuto_${id}`, { exact: true });
const menu = (page: Page) => page.getByRole("dialog", { name: "Действия с объявлением" });
async function act(page: Page, id: number, action: string) {
  await card(page, id).getByRole("button", { name: "Редактировать" }).tap();
  await menu(page).getByRole("button", { name: action }).tap();
}

test("an ad is taken off the market, offered again, changed and deleted from the list", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  await app.dispatch(AD_LIST_OPEN_SCREEN);
  await expect(card(page, PUBLISHED)).toContainText("Опубликовано");

  await tapTwice(card(page, PUBLISHED).getByRole("button", { name: "Редактировать" }));
  await tapTwice(menu(page).getByRole("button", { name: "Снять с публикации" }));
  await expect(menu(page).getByText("Укажите причину")).toBeVisible();
  await menu(page).getByRole("button", { name: "Продано" }).first().tap();
  await expect(card(page, PUBLISHED)).toContainText("Снято с публикации");
  expect(await stand.bodies("/drafts/unpublish")).toEqual([
    { car_id: PUBLISHED, reason_code: expect.any(String), message: "" },
  ]);

  await act(page, PUBLISHED, "Опубликовать");
  await expect(card(page, PUBLISHED)).toContainText("Опубликовано");
  expect(await stand.bodies("/drafts/publish")).toEqual([{ car_id: PUBLISHED }]);

  await card(page, PUBLISHED).getByText("₽").tap();
  await app.isAt("infocar");
  await app.pressBack();
  await app.isAt("adList");

  await act(page, PUBLISHED, "Редактировать");
  await expect(page.getByText("Предпросмотр объявления")).toBeVisible();
  await app.pressBack();
  await app.isAt("adList");

  const DRAFT = 20_003;
  await act(page, DRAFT, "Удалить");
  const question = page.getByRole("alertdialog");
  await expect(question).toContainText("Вы уверены, что хотите удалить это объявление?");
  await question.getByRole("button", { name: "Удалить" }).tap();
  await expect(card(page, DRAFT)).toHaveCount(0);
  expect(await stand.bodies("/drafts/deleteCar")).toEqual([{ car_id: DRAFT }]);
});

test("an ad that comes late is edited as the server has it", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await app.dispatch(AD_LIST_OPEN_SCREEN);
  await expect(card(page, PUBLISHED)).toBeAttached();
  // The user has changed it on another device.
  await app.run(({ RestV2 }, car_id) => {
    const change = {
      car_id,
      data: { price: 123_000, option_ids: [], images: [] },
      temp_save: true,
      tokens: ["tokenKavo" as const],
    };
    return RestV2.request("updateDraft", change);
  }, PUBLISHED);

  await stand.rule({ path: "/drafts/getCar", delay: 60_000 });
  await act(page, PUBLISHED, "Редактировать");
  await app.isAt("adsubmission");
  await expect(page.getByLabel("Загрузка").last()).toBeVisible();
  await app.pressBack();
  await app.isAt("adList");

  await stand.dropRules();
  await stand.rule({ path: "/drafts/getCar", delay: 3000 });
  await act(page, PUBLISHED, "Редактировать");
  await expect(page.getByRole("button", { name: /^Цена.*123 000/ })).toBeVisible();
});

test("a list that never came is asked for again; one that did stands at once, whatever the server does", async ({
  page,
  stand,
  open,
}) => {
  const noAnswer = { path: "/drafts/getCars", status: 500, body: {} };
  await stand.rule(noAnswer);
  const app = await open({ user: ANNA });
  await app.dispatch(AD_LIST_OPEN_SCREEN);
  await expect(page.getByText("Не удалось загрузить")).toBeVisible();
  await stand.dropRules();
  await page.getByRole("button", { name: "Повторить" }).tap();
  await expect(card(page, PUBLISHED)).toBeAttached();
  await expect.poll(() => app.isStored("ad", '"total_count":')).toBe(true);

  await stand.rule(noAnswer);
  const restarted = await open();
  await restarted.dispatch(AD_LIST_OPEN_SCREEN);
  await expect(card(page, PUBLISHED)).toBeAttached();
});

test("where cars are bought back, the user chooses how to sell his", async ({ page, stand, open }) => {
  // The stand-in places everybody in Moscow.
  const places = { regions: [1], cities: [] };
  await stand.config({ buyoutRegionsAndCities: places, sellAutoScreenConfig: { isShow: true, ...places } });
  const app = await open();
  await app.dispatch(AD_LIST_OPEN_SCREEN);
  await expect(page.getByText("У вас пока нет объявлений")).toBeVisible();
  await page.getByRole("button", { name: "Выкупим авто" }).tap();
  const form = page.frameLocator("iframe");
  await expect(form.getByText("Марка и модель")).toBeVisible();
  await page.getByRole("button", { name: "header_btn_left" }).last().tap();
  await app.isAt("adList");
  await app.pressBack();

  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByRole("button", { name: "Продать авто" }).tap();
  await expect(page.getByText("Как вы хотите продать авто?")).toBeVisible();
  await page.getByRole("radio", { name: "create-ad" }).tap();
  await page.getByRole("button", { name: "Создать объявление" }).tap();
  // A guest signs in first.
  await app.isAt("kavoid");
});
