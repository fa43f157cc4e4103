import type { Page } from "@playwright/test";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { type App, expect, HARDLY, test, watchShifts } from "./harness";

const CARD = /^listCar_view_cardAuto_([^_]+)$/;
const PHOTO = "infocar_autoCard_gallery_item_";

/** Opens the first car that a search finds, and gives its id. */
async function openFirst(app: App, page: Page): Promise<string> {
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  const card = page.getByLabel(CARD).first();
  await card.getByRole("button").first().tap();
  await app.isAt("infocar");
  await expect(page.getByRole("button", { name: `${PHOTO}0` })).toBeVisible();
  return app.run(({ store }) => store.getState().searcher.openCarId);
}

test("a similar car takes the place of the one on the card, from its top on; closing leads back to the list", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const first = await openFirst(app, page);
  const close = page.getByRole("button", { name: "floatedHeader_actionButton_goBack_button" });
  const name = page.getByLabel("infocar_autoCard_name");
  await expect(name).toBeInViewport();

  const similar = page.getByLabel(CARD).filter({ visible: true }).nth(1);
  await similar.scrollIntoViewIfNeeded();
  await expect(name).not.toBeInViewport();
  await stand.rule({ path: "/searcher/getCar", delay: 60_000 });
  await similar.getByRole("button").first().tap();
  await expect(page.getByLabel("Загрузка").filter({ visible: true })).toBeVisible();
  // What the strip has told of it stands there at once, and stays where it is when the rest comes.
  const photo = page.getByRole("button", { name: `${PHOTO}0` });
  await expect(photo).toBeInViewport();
  const place = await photo.boundingBox();
  await stand.dropRules();
  await expect(page.getByText("Характеристики")).toBeVisible();
  expect(await photo.boundingBox()).toEqual(place);
  await expect(name).toBeInViewport();
  const second = await app.run(({ store }) => store.getState().searcher.openCar.uuid);
  expect(second).not.toBe(first);
  expect(await stand.bodies("/searcher/getCar")).toEqual([{ uuid: first }, { uuid: second }]);

  await close.tap();
  await app.isAt("listcar");
});

test("nothing moves on a card while the rest of it comes", async ({ page, stand, open }) => {
  // As tall as phones come: more of the card is in sight.
  await page.setViewportSize({ width: 390, height: 1000 });
  const moved = await watchShifts(page);
  const app = await open();
  await stand.rule({ path: "/searcher/getCar", delay: 500 });
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { is_new: false } });
  await page.getByLabel(CARD).getByRole("button").first().tap();
  await app.isAt("infocar");
  await expect(page.getByText("Похожие объявления")).toBeAttached();
  await expect(page.getByText("Посмотреть все")).toBeAttached();
  expect(await moved()).toBeLessThan(HARDLY);
});

test("a link to an ad that is gone says so, and leads on to other cars", async ({ page, open }) => {
  const app = await open({ link: "velora://velora.example/cars/all/gone" });
  await app.isAt("infocar");
  await expect(page.getByText("Объявление снято с публикации")).toBeVisible();
  await page.getByRole("button", { name: "Подобрать автомобиль" }).tap();
  await app.isAt("listcar");
  await expect(page.getByLabel(CARD).first()).toBeVisible();
});

test("a photo fills the screen; writing from there closes it and opens the chat", async ({ page, open }) => {
  const app = await open();
  await openFirst(app, page);
  const photos = page.getByRole("button", { name: PHOTO });
  await expect(photos).toHaveCount(2);
  for (const place of [1, 2]) await page.getByRole("button", { name: PHOTO + place }).scrollIntoViewIfNeeded();
  await page.getByRole("button", { name: `${PHOTO}2` }).tap();
  await app.isAt("gallery");
  const count = await app.run(({ store }) => store.getState().searcher.openCar.images?.length);
  await expect(page.getByText(`3/${count}`)).toBeVisible();
  await page.getByRole("button", { name: "Написать" }).last().tap();
  await app.isAt("chat");
  await app.pressBack();
  await app.isAt("infocar");
});

test("the breakdown of the price is drawn up; a tap beside it or the back key only puts it back", async ({
  page,
  open,
}) => {
  const app = await open();
  const cars = await app.run(({ RestV2 }) => RestV2.request("getCars", { page: 1, perPage: 100, filter: {} }));
  const { uuid = "" } = cars.results.find(({ prices }) => prices?.discounts) ?? {};
  await app.openCar({ uuid: [uuid] });
  const total = page.getByText("Итого", { exact: true });
  const sheet = page.getByRole("button", { name: "Возможные скидки" });
  const photo = page.getByRole("button", { name: `${PHOTO}0` });
  const write = page.getByRole("button", { name: "Написать" });
  await expect(write).toBeVisible();
  await expect(total).not.toBeInViewport();

  const touch = await page.context().newCDPSession(page);
  let timestamp = Date.now() / 1000;
  const send = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: { x: number; y: number }[]) => {
    // After a faster finger the browser would take the next tap for one that stops a scroll.
    timestamp += 0.2;
    return touch.send("Input.dispatchTouchEvent", { type, touchPoints, timestamp });
  };

  // A finger that begins on a button draws the sheet, too, and doesn't press.
  for (const grip of [sheet, write]) {
    const place = await grip.boundingBox();
    if (!place) throw new Error("There is nothing to draw the sheet by");
    const [x, y] = [place.x + place.width / 2, place.y + place.height / 2];
    await send("touchStart", { x, y });
    for (const up of [20, 60, 120, 200, 300, 400]) await send("touchMove", { x, y: y - up });
    await send("touchEnd");
    await expect(sheet).toHaveAttribute("aria-expanded", "true");
    await expect(total).toBeInViewport({ ratio: 1 });

    await page.touchscreen.tap(200, 250);
    await expect(sheet).toHaveAttribute("aria-expanded", "false");
    await expect(total).not.toBeInViewport();
    await app.isAt("infocar");
  }
  await sheet.tap();
  await expect(sheet).toHaveAttribute("aria-expanded", "true");
  await app.pressBack();
  await expect(sheet).toHaveAttribute("aria-expanded", "false");
  await app.isAt("infocar");
  await photo.tap();
  await app.isAt("gallery");
});

test("what a car costs is whole in a narrow window, too", async ({ page, open }) => {
  const app = await open();
  const isWhole = async (text: RegExp) => {
    const price = page.getByText(text).last();
    await expect.poll(() => price.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
  };
  await app.openCar({ price_from: 3_000_000 });
  await page.setViewportSize({ width: 320, height: 844 });
  await isWhole(/^[\d\s]+₽$/);
  await isWhole(/^от[\d\s]+₽\/мес$/);

  await page.setViewportSize({ width: 360, height: 844 });
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: { label_code: ["MANUFACTURER_DISCOUNT"] } });
  await app.isAt("listcar");
  await isWhole(/^Скидка производителя [\d\s]+₽$/);
});

test("a car of the marketplace tells what was checked and leads on to its reports; offers beside it can be closed", async ({
  page,
  open,
  stand,
}) => {
  const app = await open();
  await app.keepEvents();
  await app.openCar({ is_velora_car: true });
  const sheet = page.getByRole("dialog");
  await page.getByRole("button", { name: "floatedHeader_actionButton_favorite_button" }).tap();
  await expect.poll(() => app.events("add_to_favorites")).toMatchObject([{ label: "from_card" }]);
  await page.getByRole("button", { name: "check_kavo_expert_open_modal" }).tap();
  await expect(sheet).toContainText("Проверено Велора");
  await sheet.getByRole("button", { name: "check_kavo_expert_button" }).tap();
  await expect(sheet).toHaveCount(0);
  await expect(page.getByRole("heading", { name: "Отчёт по VIN" })).toBeInViewport();
  await app.run(({ Clickstream }) => Clickstream.next());
  await expect.poll(async () => JSON.stringify(await stand.bodies("clickstream"))).toContain("velora_promo_press");

  const buyout = page.getByRole("button", { name: "offer_flyers_buyoutFlyer" });
  const insurance = page.getByText("ОСАГО за пять минут");
  await insurance.scrollIntoViewIfNeeded();
  await expect(buyout).not.toBeInViewport({ ratio: 0.5 });
  expect((await app.events("banner_show")).at(-1)).not.toHaveProperty("place");
  await page.getByRole("button", { name: "Закрыть" }).first().tap();
  await expect(insurance).toHaveCount(0);
  await expect(buyout).toBeInViewport({ ratio: 1 });
  await buyout.tap();
  await sheet.locator("iframe").contentFrame().getByRole("button", { name: "Готово" }).tap();
  await expect(sheet).toHaveCount(0);
});

test("where nothing can take a link, it is copied when the car is shared", async ({ page, open, context }) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  const uuid = await openFirst(await open(), page);
  await page.getByRole("button", { name: /share/ }).tap();
  await expect(page.getByText("Ссылка скопирована")).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(`/${uuid.toLowerCase()}`);
});

test("the offer of a loan on the card is reported with its kind, once it is seen", async ({ open }) => {
  const app = await open();
  await app.keepEvents();
  await app.openCar({ is_new: true });
  const rows = async () => (await app.events("card_block_view")).map(({ type }) => type);
  await expect.poll(rows).toEqual(expect.arrayContaining(["gallery", expect.stringMatching(/^credit_flyer_\w/)]));
});

test("a double press on a car opens its card, and not what stands in its place there", async ({ page, open }) => {
  const app = await open();
  await app.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  await app.isAt("listcar");
  const photo = await page.getByLabel(CARD).first().boundingBox();
  const [x, y] = [(photo?.x ?? 0) + 150, (photo?.y ?? 0) + 150];
  await page.touchscreen.tap(x, y);
  // On a busy machine a second touch would come so late that it is meant for the card.
  const isReached = await app.run(
    async ({ Navigation }, [left, top]) => {
      while (Navigation.getTargetScreen() !== "infocar") await new Promise(requestAnimationFrame);
      await new Promise(requestAnimationFrame);
      return Boolean(document.elementFromPoint(left, top)?.closest("[role=button]"));
    },
    [x, y],
  );
  expect(isReached).toBe(false);
  await app.isAt("infocar");
  await expect(page.getByRole("button", { name: `${PHOTO}0` })).toBeVisible();
  await page.getByRole("button", { name: `${PHOTO}0` }).tap();
  await app.isAt("gallery");
});

test.describe("with a mouse and a keyboard", () => {
  test.use({ hasTouch: false });

  test("the photos are turned by dragging and by the arrow keys", async ({ page, open }) => {
    const app = await open();
    await app.openCar({ is_new: false });
    await page.getByRole("button", { name: `${PHOTO}0` }).focus();
    await page.keyboard.press("ArrowRight");
    await expect(page.getByRole("button", { name: `${PHOTO}1` })).toBeFocused();
    await page.keyboard.press("Enter");
    await app.isAt("gallery");
    await expect(page.getByText(/^2\/\d/)).toBeVisible();
    await expect(page.getByRole("img", { name: /^Фото 2 из \d/ })).toBeVisible();
    await page.keyboard.press("ArrowLeft");
    await expect(page.getByText(/^1\/\d/)).toBeVisible();
    await page.keyboard.press("ArrowRight");
    await expect(page.getByText(/^2\/\d/)).toBeVisible();
    await page.mouse.move(300, 400);
    await page.mouse.down();
    await page.mouse.move(60, 400, { steps: 6 });
    await page.mouse.up();
    await expect(page.getByText(/^3\/\d/)).toBeVisible();
    await page.keyboard.press("ArrowLeft");
    await expect(page.getByText(/^2\/\d/)).toBeVisible();
  });
});
