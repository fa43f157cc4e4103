import { readFile } from "node:fs/promises";
import type { Page, Route } from "@playwright/test";
import { AD_LIST_LOAD_NEXT_SUCCESS, AD_LIST_OPEN_AD_EDIT, AD_LIST_OPEN_SCREEN } from "@/modules/adList/types";
import { PROFILE_OPEN_AD_LIST, PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import { ANNA, type App, expect, ILYA, openIn, type Stand, tapTwice, test, turnTo } from "./harness";

const PUBLISHED = 20_001;
const REJECTED = 20_002;

const next = (page: Page) => page.getByRole("button", { name: "adsubmission_go-next" });
/** The main button of a step, once the step stands alone. */
async function goOn(page: Page) {
  await expect(next(page)).toHaveCount(1);
  await next(page).tap();
}
/** The preview's button waits a moment, so that no double tap publishes an ad. */
const pressPublish = (page: Page, seeAnswer: () => Promise<void>) =>
  expect(async () => {
    const press = next(page)
      .tap({ timeout: 500 })
      .catch(() => {});
    await Promise.all([press, seeAnswer()]);
  }).toPass();
const publish = (page: Page, answer: string) =>
  pressPublish(page, () => expect(page.getByText(answer)).toBeVisible({ timeout: 3000 }));
const progress = (page: Page) => page.getByRole("progressbar", { name: "Заполнение объявления" });
const drafts = (stand: Stand) => stand.bodies("/drafts/updateDraft") as Promise<Record<string, unknown>[]>;

/** A draft whose car was found by its number. */
const beginAd = (app: App) =>
  app.run(async ({ actions }) => {
    const { onCheckVin, onPreFillForm, onSaveFormData } = actions.adsubmission;
    await onCheckVin({ regNumber: "А123ВС78" });
    await onPreFillForm({ type: "auto" });
    await onSaveFormData({ values: {} });
  });

/** Begins an ad, or goes on with one. */
async function sell(page: Page) {
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByRole("button", { name: "Продать авто" }).tap();
  // The other way is to let the marketplace buy the car.
  await page.getByRole("radio", { name: "create-ad" }).tap();
  await page.getByRole("button", { name: "Создать объявление" }).tap();
}

/** Goes on with the draft that is there. */
async function resume(page: Page) {
  await sell(page);
  const question = page.getByRole("alertdialog");
  await expect(question).toContainText("Хотите продолжить старое объявление?");
  await question.getByRole("button", { name: "Продолжить" }).tap();
}

/** Chooses the city of the ad. The step can't be left while cities are searched. */
async function sellIn(page: Page, city: string) {
  await page.getByRole("textbox", { name: "searchPanel_textInput_search" }).fill(city);
  await expect(page.getByRole("checkbox")).toHaveCount(1);
  await page.getByRole("checkbox", { name: city }).tap();
  await goOn(page);
}

/** Chooses photos from the gallery for what the button stands for. */
async function pick(page: Page, button: string | RegExp, ...names: string[]) {
  // Firefox gives no files to a window behind another one.
  await page.bringToFront();
  const gallery = page.getByRole("button", { name: "fileSelector_gallery" });
  // The app asks once a second where photos come from.
  await expect(async () => {
    await page.getByRole("button", { name: button }).tap({ timeout: 1000 });
    await expect(gallery).toBeVisible({ timeout: 1000 });
  }).toPass();
  const picker = page.waitForEvent("filechooser");
  await gallery.tap();
  const buffer = await readFile("server/pictures/cars/SUV-BLACK-1/front.webp");
  await (await picker).setFiles(names.map((name) => ({ name, mimeType: "image/jpeg", buffer })));
}

/** Presses the button of the check, as long as it says that. */
const go = (page: Page, text: string) =>
  page.getByRole("button", { name: "adsubmission_bottomPanel_button" }).filter({ hasText: text }).tap();
/** Enters the number of a car, and asks what is known of it. */
async function check(page: Page, plate: string) {
  await page.getByRole("textbox", { name: "adsubmission_carRegNumber_input" }).fill(plate);
  await go(page, "Проверить");
}
const picker = (page: Page, field: string) =>
  page.getByRole("button", { name: `adsubmission_add-data-form_picker_${field}_open-picker` });
async function choose(page: Page, field: string, value: string) {
  await tapTwice(picker(page, field));
  await page.getByRole("radio").filter({ hasText: value }).tap();
  await expect(picker(page, field)).toContainText(value);
}

test("a car that is known by its number is on sale after a few answers", async ({ page, stand, open }) => {
  const app = await open({ user: ILYA });
  await app.dispatch(PROFILE_OPEN_AD_LIST);
  await expect(page.getByText("У вас пока нет объявлений")).toBeVisible();
  await page.getByText("Создать объявление").tap();
  await page.getByText("o 000 oo").tap();
  await page.keyboard.type("а123вс77");
  await tapTwice(page.getByRole("button", { name: "adsubmission_bottomPanel_button" }));
  await expect(page.getByText("Проверка успешно пройдена")).toBeVisible();
  expect(await stand.bodies("/drafts/createDraft")).toEqual([{ reg_number: "А123ВС77" }]);
  await go(page, "Далее");

  await expect(page.getByText("Укажите доп. информацию")).toBeVisible();
  await expect(picker(page, "brand")).toHaveCount(0);
  await goOn(page);
  await expect(page.getByText("Пожалуйста, укажите пробег более 0 км")).toBeVisible();
  await page.getByRole("radio", { name: "adsubmission_add-data-form_radio_seat_count_item_radio-button_5" }).tap();
  await page.getByRole("textbox", { name: "adsubmission_add-data-form_text-input_mileage_input" }).fill("45000");
  await choose(page, "stateStatus", "Хорошее");
  await goOn(page);
  await expect(page.getByRole("heading", { name: "header_text_title" })).toBeFocused();
  await page.getByRole("checkbox", { name: "Кондиционер" }).tap();
  await goOn(page);
  await sellIn(page, "Казань");
  await page.getByRole("textbox", { name: "Цена авто" }).fill("1500000");
  await goOn(page);
  await pick(page, "adsubmission_photo-add", "front.jpg", "side.jpg", "rear.jpg");
  await expect.poll(() => stand.requests("/media/uploadImage")).toHaveLength(3);
  await expect(next(page)).toBeEnabled();
  await goOn(page);
  await page.getByRole("textbox", { name: "Описание" }).fill("Один хозяин");
  await goOn(page);
  await publish(page, "Ваше объявление создано!");
  await expect(page.getByText("Мои объявления").last()).toBeVisible();

  const saves = await drafts(stand);
  const steps = ["data", "options", "city", "price", "photo", "description", "preview"].map((step) => `app:${step}`);
  const told = saves.map(({ last_step }) => last_step);
  // A save that waits for a slow server gives way to the next, or an earlier one takes along what it would bring.
  expect(told.filter(Boolean)).toEqual(steps.filter((step) => told.includes(step)));
  expect(saves.map(({ temp_save }) => temp_save)).toEqual([...saves.slice(1).map(() => true), undefined]);
  expect(saves.at(-1)).toMatchObject({ data: { mileage: 45_000, seat_count: 5, condition_code: "GOOD" } });
});

test("a car of which nothing is known is described field by field", async ({ page, stand, open }) => {
  const app = await open({ user: ILYA });
  await app.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
  await check(page, "а200аа77");
  await expect(page.getByText("Не удалось найти данные об авто")).toBeVisible();
  await go(page, "Заполнить данные об авто вручную");
  await expect(page.getByText("Введите данные об авто")).toBeVisible();
  await expect(page.getByRole("button", { name: /_open-picker$/ })).toHaveCount(8);
  await expect(picker(page, "stateStatus")).toContainText("Хорошее");
  await expect(picker(page, "model")).toBeDisabled();

  await stand.forget();
  await picker(page, "brand").tap();
  await expect(page.getByText("Выберите марку авто")).toBeVisible();
  // The start of the app asks for all of them, with their models.
  const asked = async () => {
    const bodies = (await stand.bodies("/searcher/getBrands")) as object[];
    return bodies.filter((body) => !("recursive_load" in body));
  };
  await expect.poll(asked).toHaveLength(1);
  await page.getByRole("textbox", { name: "searchPanel_textInput_search" }).fill("aud");
  await expect(page.getByRole("radio")).toHaveCount(1);
  expect((await asked()).slice(1)).toEqual([expect.objectContaining({ name: "aud" })]);
  await page.getByRole("radio").tap();
  await expect(picker(page, "generation")).toBeDisabled();
  await choose(page, "model", "A4");
  await choose(page, "generation", "B9");
  await choose(page, "year", "2017");
  await choose(page, "model", "A5");
  for (const field of ["generation", "year"]) await expect(picker(page, field)).toContainText("Не указана");
});

test("a number that leads to no draft says why, and what can be done", async ({ page, stand, open }) => {
  const app = await open({ user: ILYA });
  await app.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
  await check(page, "а208аа77");
  await expect(page.getByText("Не удалось найти данные по госномеру")).toBeVisible();
  await check(page, "а201аа77");
  await expect(page.getByText("Такой автомобиль уже продается")).toBeVisible();
  await expect(page.getByText("Узнать у помощника")).toBeVisible();

  await check(page, "а205аа77");
  await expect(page.getByText("Вы уже создали такое объявление")).toBeVisible();
  await go(page, "Редактировать объявление");
  await expect(picker(page, "brand")).not.toContainText("Не указана");
  await page.getByRole("button", { name: "adsubmission_go-back" }).tap();

  await stand.forget();
  await check(page, "а206аа77");
  await expect(page.getByText("Превышен лимит запросов")).toBeVisible();
  await go(page, "Заполнить данные об авто вручную");
  // The form of the other car is gone.
  await expect(picker(page, "brand")).toContainText("Не указана");
  const number = { reg_number: "А206АА77" };
  expect(await stand.bodies("/drafts/createDraft")).toEqual([number, { ...number, not_prefill: true }]);
});

test("an ad that is left at any step goes on there, with all that was entered", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await beginAd(app);
  await resume(page);
  await page.getByRole("checkbox", { name: "Кондиционер" }).tap();
  await goOn(page);
  await sellIn(page, "Казань");
  await expect(page.getByText("Укажите цену")).toBeVisible();
  await page.getByRole("button", { name: "adsubmission_header_close" }).tap();
  await expect(page.getByText("Сохраним объявление в черновиках")).toBeVisible();
  const widthOf = async (name: string) => (await page.getByRole("button", { name }).boundingBox())?.width;
  expect(await widthOf("Выйти")).toBe(await widthOf("Остаться"));
  await page.getByRole("button", { name: "Выйти" }).tap();
  await app.isAt("profile");

  await open();
  await resume(page);
  await expect(progress(page)).toHaveAttribute("aria-valuenow", "62.5");
  await page.getByRole("textbox", { name: "Цена авто" }).fill("1500000");
  await expect(page.getByRole("textbox", { name: "Цена авто" })).toHaveValue("1 500 000");
  await goOn(page);
  await pick(page, "adsubmission_photo-add", "front.jpg", "rear.jpg");
  for (const name of ["Главное фото", "Сделать главным: фото 2"]) {
    await expect(page.getByRole("button", { name })).toBeVisible();
  }

  // The page is gone before the photos are confirmed.
  await open();
  await resume(page);
  await expect(page.getByRole("button", { name: /^Удалить фото/ })).toHaveCount(2);
  await goOn(page);
  await page.getByRole("textbox", { name: "Описание" }).fill("Один хозяин");
  await goOn(page);
  await expect(page.getByText("Подтвердить и опубликовать")).toBeVisible();
  await expect
    .poll(async () => (await drafts(stand)).at(-1))
    .toMatchObject({
      last_step: "app:preview",
      data: { price: 1_500_000, description: "Один хозяин", images: [{ order: 1 }, { order: 2 }] },
    });
});

test("a link leads to a new ad from the middle of another one, which is saved as it stands", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  await beginAd(app);
  await app.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
  await expect(progress(page)).toHaveAttribute("aria-valuenow", "37.5");
  await page.getByRole("checkbox", { name: "Кондиционер" }).tap();
  await app.run(({ Deeplink }) => Deeplink.onLinking("velora://velora.example/my-cars/new?is_show_onboarding=false"));
  await page.getByRole("alertdialog").getByRole("button", { name: "Создать новое" }).tap();
  await expect
    .poll(async () => (await drafts(stand)).at(-1))
    .toMatchObject({ temp_save: true, data: { option_ids: [expect.any(Number)] } });
  await check(page, "а124вс78");
  await expect(page.getByText("Проверка успешно пройдена")).toBeVisible();
});

/** Edits an own ad, as its card and the list do. */
async function edit(app: App, id: number) {
  await app.run(({ actions }, carId) => actions.adList.onUpdateAd({ carId }), id);
  const targetAd = await app.run(({ store }, carId) => store.getState().ad.cars[carId], id);
  await app.dispatch(AD_LIST_OPEN_AD_EDIT, { targetAd });
}

test("a published ad is changed from its preview and goes to the moderators again", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await app.run(({ actions }, id) => actions.adList.onOpenAd({ id }), PUBLISHED);
  await app.isAt("infocar");
  await edit(app, PUBLISHED);
  await expect(page.getByText("Предпросмотр объявления")).toBeVisible();
  await expect(progress(page)).toHaveCount(0);

  await page.getByRole("button", { name: /^Цена/ }).tap();
  await page.getByRole("textbox", { name: "Цена авто" }).fill("990000");
  await stand.forget();
  await tapTwice(next(page));
  await expect(page.getByRole("button", { name: /^Цена.*990 000/ })).toBeVisible();
  expect((await drafts(stand)).every(({ temp_save }) => temp_save)).toBe(true);
  const onCard = () => app.run(({ store }) => store.getState().searcher.openCar.price);
  await expect.poll(onCard, "What was saved stands on the ad's card, too").toBe(990_000);
  await publish(page, "Объявление на модерации");
  const saved = { car_id: PUBLISHED, data: expect.objectContaining({ price: 990_000 }) };
  await expect.poll(async () => (await drafts(stand)).at(-1)).toEqual(saved);
  await expect.poll(() => stand.bodies("/drafts/getCar")).toContainEqual({ car_id: PUBLISHED });
});

test("a rejected ad is published once each remark is dealt with", async ({ page, stand, open }) => {
  await open({ user: ANNA });
  await stand.push({ opened: true, data: { event_name: "car_unpublished", car_id: String(REJECTED) } });
  const remark = page.getByText("Укажите полную цену, без скидок", { exact: true });
  await expect(remark).toBeVisible();
  await stand.forget();
  await goOn(page);
  await expect(page.getByText(/^Прежде чем отправлять объявление на публикацию/)).toBeVisible();
  expect(await drafts(stand)).toEqual([]);

  await page.getByRole("button", { name: /^Цена/ }).tap();
  await page.getByRole("textbox", { name: "Цена авто" }).fill("990000");
  await goOn(page);
  await expect(remark).toHaveCount(0);
  await page.getByRole("button", { name: "Изменить описание" }).tap();
  await page.getByRole("textbox", { name: "Описание" }).fill("Один хозяин");
  await goOn(page);
  await expect(page.getByText("Подтвердить и опубликовать")).toBeVisible();
  await publish(page, "Объявление на модерации");
});

/** One that only has to be published. */
async function beginWholeAd(app: App): Promise<void> {
  await beginAd(app);
  await app.run(async ({ actions, RestV2 }) => {
    const { onSaveOption, onSaveRegion, onSavePrice, onSavePhoto, onSaveDescription } = actions.adsubmission;
    await onSaveOption({ selection: {} });
    const { list = [] } = await RestV2.request("catalogGetCities", { name: "Казань", is_add_form_city: true });
    await onSaveRegion({ id: list[0].id, title: "Казань" });
    await onSavePrice({ price: 900_000 });
    await onSavePhoto({ photos: [] });
    await onSaveDescription({ description: "" });
  });
}

test("after publishing, the documents are asked for and follow the ad", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  await resume(page);
  await goOn(page);
  await expect(page.getByText("Ваше объявление создано!")).toBeVisible();
  await page.getByText("Нет, пока не планирую").tap();
  await expect(page.getByText("Добавьте свои документы")).toBeVisible();
  await pick(page, /^Водительское/, "licence.jpg");
  await stand.forget();
  await page.getByRole("button", { name: "Подтвердить добавление" }).tap();
  const front = { urls: { url_original: expect.stringMatching(/^http/) } };
  const saved = {
    car_id: expect.any(Number),
    data: expect.objectContaining({ documents: { driver_license: { front } } }),
  };
  await expect.poll(() => drafts(stand)).toEqual([saved]);
});

const typeMileage = (page: Page, text: string) =>
  page.getByRole("textbox", { name: "adsubmission_add-data-form_text-input_mileage_input" }).fill(text);
const chooseSeats = (page: Page) =>
  page.getByRole("radio", { name: "adsubmission_add-data-form_radio_seat_count_item_radio-button_5" }).tap();
const publications = async (stand: Stand) => (await drafts(stand)).filter(({ temp_save }) => !temp_save);
const said = "Один хозяин, не бита";
const whole = {
  seat_count: 5,
  mileage: 45_000,
  condition_code: "GOOD",
  price: 1_500_000,
  description: said,
  images: [expect.anything(), expect.anything()],
  option_ids: [expect.any(Number)],
};

test("an ad is made on two devices, turn by turn: each goes on with what was entered on the other", async ({
  page,
  browser,
  stand,
  open,
}) => {
  test.slow();
  await open({ user: ILYA });
  const other = await (await browser.newContext()).newPage();
  const second = await openIn(other, stand);
  await second.enter(stand, ILYA);
  await sell(page);
  await check(page, "а123вс77");
  await go(page, "Далее");

  const leave = async (device: Page) => {
    await device.getByRole("button", { name: "adsubmission_header_close" }).tap();
    await device.getByRole("button", { name: "Выйти" }).tap();
    await expect(progress(device)).toHaveCount(0);
  };
  const onFirst = async (work: () => Promise<unknown>) => {
    await resume(page);
    await work();
    await leave(page);
  };
  const onSecond = async (work: () => Promise<unknown>) => {
    await second.dispatch(AD_LIST_OPEN_SCREEN);
    await other.getByRole("button", { name: "Редактировать" }).tap();
    await other.getByRole("dialog").getByRole("button", { name: "Редактировать" }).tap();
    await work();
    await leave(other);
    await second.pressBack();
  };
  await expect(page.getByText("Укажите доп. информацию")).toBeVisible();
  await chooseSeats(page);
  await leave(page);
  await onSecond(async () => {
    await typeMileage(other, "45000");
    await choose(other, "stateStatus", "Хорошее");
    await goOn(other);
    await expect(other.getByRole("checkbox", { name: "Кондиционер" })).toBeVisible();
  });
  await onFirst(async () => {
    await page.getByRole("checkbox", { name: "Кондиционер" }).tap();
    await goOn(page);
    await expect(page.getByText("Выберите город продажи")).toBeVisible();
  });
  await onSecond(() => sellIn(other, "Казань"));
  await onFirst(async () => {
    await page.getByRole("textbox", { name: "Цена авто" }).fill("1500000");
    await goOn(page);
    await pick(page, "adsubmission_photo-add", "front.jpg", "rear.jpg");
    await expect(page.getByRole("button", { name: "Сделать главным: фото 2" })).toBeVisible();
  });
  // The photos weren't confirmed, but they are there.
  await onSecond(async () => {
    await other.getByRole("textbox", { name: "Описание" }).fill(said);
    await goOn(other);
    await expect(other.getByRole("button", { name: /^Фото.*2 фото/ })).toBeVisible();
  });
  await resume(page);
  await publish(page, "Ваше объявление создано!");
  expect(await publications(stand)).toMatchObject([{ data: whole }]);
  // Nobody else would close this browser: it would go on beside the next journeys, with the same server.
  await other.context().close();
});

test("the app is killed after every entry: the next start goes on with all of them", async ({ page, stand, open }) => {
  test.slow();
  const app = await open({ user: ILYA });
  await sell(page);
  let running = app;
  let kills = 1000;
  const kill = async () => {
    // What is stored of ads is encrypted, but for a few numbers: once a new one is there, so is the rest.
    kills += 1;
    await running.dispatch(AD_LIST_LOAD_NEXT_SUCCESS, { cars: {}, total_count: kills });
    await expect.poll(() => running.isStored("ad", `"total_count":${kills}`)).toBe(true);
    running = await open();
  };
  const restart = async () => {
    await kill();
    await resume(page);
  };
  await page.getByRole("textbox", { name: "adsubmission_carRegNumber_input" }).fill("а123вс77");
  await kill();
  await sell(page);
  await go(page, "Проверить");
  await expect(page.getByText("Проверка успешно пройдена")).toBeVisible();
  await restart();
  await go(page, "Далее");
  const mileage = page.getByRole("textbox", { name: "adsubmission_add-data-form_text-input_mileage_input" });
  const entries = [
    () => chooseSeats(page),
    () => mileage.fill("12"),
    async () => {
      // What was only begun is asked for again.
      await expect(mileage).toHaveValue("12");
      await mileage.fill("45000");
    },
    () => choose(page, "stateStatus", "Хорошее"),
    async () => {
      await goOn(page);
      await page.getByRole("checkbox", { name: "Кондиционер" }).tap();
    },
    async () => {
      await goOn(page);
      await sellIn(page, "Казань");
    },
    () => page.getByRole("textbox", { name: "Цена авто" }).fill("1500000"),
    async () => {
      await goOn(page);
      await pick(page, "adsubmission_photo-add", "front.jpg", "rear.jpg");
      await expect(page.getByRole("button", { name: "Сделать главным: фото 2" })).toBeVisible();
    },
    async () => {
      await goOn(page);
      await page.getByRole("textbox", { name: "Описание" }).fill(said);
    },
  ];
  for (const enter of entries) {
    await enter();
    await restart();
  }
  await goOn(page);
  await publish(page, "Ваше объявление создано!");
  expect(await publications(stand)).toMatchObject([{ data: whole }]);
});

test("an ad is published once, though the answer is lost; then there is nothing unfinished", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  await resume(page);
  await stand.forget();
  // It arrives, but nobody tells the app.
  const lose = async (route: Route) => {
    await route.fetch();
    await route.abort();
  };
  await page.route("**/drafts/updateDraft", lose, { times: 1 });
  await publish(page, "Ваше объявление создано!");
  expect(await publications(stand)).toHaveLength(1);

  await open();
  await sell(page);
  await expect(page.getByText("Укажите госномер своего авто")).toBeVisible();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
});

test("who turns away from a new ad leaves a draft with the photos that arrive later, and publishes nothing", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  const leave = async () => {
    await page.getByRole("button", { name: "adsubmission_header_close" }).tap();
    await page.getByRole("button", { name: "Выйти" }).tap();
    await app.isAt("profile");
  };
  await resume(page);
  await page.getByRole("button", { name: "Фото", exact: true }).tap();
  await stand.rule({ path: "/media/uploadImage", delay: 60_000 });
  await pick(page, "adsubmission_photo-add", "front.jpg", "rear.jpg");
  await expect.poll(() => stand.requests("/media/uploadImage")).toHaveLength(1);
  await leave();
  await stand.dropRules();
  const images = [expect.anything(), expect.anything()];
  await expect.poll(async () => (await drafts(stand)).at(-1)).toMatchObject({ data: { images } });
  // Once the server has answered, a logout would lose nothing of it.
  await expect(async () => {
    await page.getByRole("button", { name: "header_btn_right" }).tap();
    const question = await page.getByRole("alertdialog").textContent();
    await page.getByRole("button", { name: "Отмена" }).tap();
    expect(question).not.toContain("Изменения в объявлении");
  }).toPass();

  await resume(page);
  await expect(page.getByText("Подтвердить и опубликовать")).toBeVisible();
  await page.context().setOffline(true);
  await pressPublish(page, () => expect(next(page)).toBeDisabled({ timeout: 3000 }));
  await leave();
  await page.context().setOffline(false);
  await expect(page.getByText(/^Не удалось отправить объявление на модерацию/)).toBeVisible();
  expect(await publications(stand)).toEqual([]);
});

test("photos that were on their way when the page was closed have to be chosen again, and say so", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  await resume(page);
  await page.getByRole("button", { name: "Фото", exact: true }).tap();
  await stand.rule({ path: "/media/uploadImage", delay: 60_000 });
  await pick(page, "adsubmission_photo-add", "front.jpg", "rear.jpg");
  await expect.poll(() => stand.requests("/media/uploadImage")).toHaveLength(1);
  await app.persist();
  await open();
  await stand.dropRules();
  await resume(page);
  await expect(page.getByRole("button", { name: /^Удалить фото/ })).toHaveCount(2);
  await page.getByText("Повторить").first().tap();
  await expect(page.getByText("Файл больше недоступен, выберите его ещё раз")).toBeVisible();
});

test("photos of an ad that arrive while the user is in another window are there when he is back", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  const other = await openIn(await page.context().newPage(), stand);
  await turnTo(page);
  await beginWholeAd(app);
  await resume(page);
  await page.getByRole("button", { name: "Фото", exact: true }).tap();
  await stand.rule({ path: "/media/uploadImage", delay: 60_000 });
  await pick(page, "adsubmission_photo-add", "front.jpg");
  await expect.poll(() => stand.requests("/media/uploadImage")).toHaveLength(1);
  await turnTo(other.page);
  await expect.poll(() => app.run(({ store }) => store.getState().app.isAppFocused)).toBe(false);
  const upload = page.waitForResponse((response) => response.url().includes("/media/uploadImage"));
  await stand.dropRules();
  await (await upload).finished();
  await turnTo(page);
  await expect(next(page)).toBeEnabled();
  await expect(page.getByRole("button", { name: /^Удалить фото/ })).toHaveCount(1);
});

test("photos that were added in another window stay when those of this one arrive", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  const toPhotos = async (at: Page) => {
    await resume(at);
    await at.getByRole("button", { name: "Фото", exact: true }).tap();
  };
  const photos = (at: Page) => at.getByRole("button", { name: /^Удалить фото/ });
  await toPhotos(page);
  await stand.rule({ path: "/media/uploadImage", delay: 60_000 });
  await pick(page, "adsubmission_photo-add", "front.jpg");
  await expect.poll(() => stand.requests("/media/uploadImage")).toHaveLength(1);

  const other = await openIn(await page.context().newPage(), stand);
  await resume(other.page);
  await expect(photos(other.page)).toHaveCount(1);
  await pick(other.page, "adsubmission_photo-add", "rear.jpg", "seat.jpg");
  await stand.dropRules();
  await expect(next(other.page)).toBeEnabled();
  await turnTo(page);
  await expect(next(page)).toBeEnabled();
  await expect(photos(page)).toHaveCount(3);
  await goOn(page);
  const images = [expect.anything(), expect.anything(), expect.anything()];
  await expect.poll(async () => (await drafts(stand)).at(-1)).toMatchObject({ data: { images } });
});

test("photos, a text and documents that are added on a phone join those of the computer, where the ad stands open", async ({
  page,
  browser,
  stand,
  open,
}) => {
  const app = await open({ user: ILYA });
  await beginWholeAd(app);
  const toPhotos = (at: Page) => at.getByRole("button", { name: "Фото", exact: true }).tap();
  await resume(page);
  await page.getByRole("button", { name: "Добавить документы" }).tap();
  await pick(page, /^Водительское/, "licence.jpg");
  await expect(page.getByRole("button", { name: "Подтвердить добавление" })).toBeEnabled();
  // However the screen is left.
  await app.pressBack();
  await expect(page.getByRole("button", { name: "Изменить документы" })).toBeVisible();
  await toPhotos(page);

  const phone = await openIn(await (await browser.newContext()).newPage(), stand, { user: ILYA });
  await phone.run(({ actions }) => actions.adList.onLoadAdsInit());
  await phone.dispatch(AD_LIST_OPEN_SCREEN);
  await phone.page.getByRole("button", { name: "Редактировать" }).tap();
  await phone.page.getByRole("dialog").getByRole("button", { name: "Редактировать" }).tap();
  await toPhotos(phone.page);
  await pick(phone.page, "adsubmission_photo-add", "a.jpg", "b.jpg", "c.jpg", "d.jpg");
  await expect(next(phone.page)).toBeEnabled();
  await goOn(phone.page);
  await phone.page.getByRole("button", { name: "Добавить описание" }).tap();
  await phone.page.getByRole("textbox", { name: "Описание" }).fill(said);
  await goOn(phone.page);
  await phone.page.getByRole("button", { name: "Изменить документы" }).tap();
  await pick(phone.page, "Лицевая сторона СТС", "sts.jpg");
  await phone.page.getByRole("button", { name: "Подтвердить добавление" }).tap();

  await pick(page, "adsubmission_photo-add", "e.jpg");
  await expect(next(page)).toBeEnabled();
  await goOn(page);
  await expect(page.getByRole("button", { name: /^Фото.*5 фото/ })).toBeVisible();
  const front = expect.anything();
  await expect
    .poll(async () => (await drafts(stand)).at(-1))
    .toMatchObject({
      data: {
        description: said,
        images: Array(5).fill(front),
        documents: { driver_license: { front }, sts: { front } },
      },
    });
  // Each shows the documents that it knew as it opened them.
  const toDocuments = (at: Page) => at.getByRole("button", { name: "Изменить документы" }).tap();
  const confirm = (at: Page) => at.getByRole("button", { name: "Подтвердить добавление" }).tap();
  await toDocuments(page);
  await toDocuments(phone.page);
  await pick(phone.page, "Лицевая сторона ПТС", "pts.jpg");
  await confirm(phone.page);
  await pick(page, "Задняя сторона СТС", "back.jpg");
  const documents = { driver_license: { front }, sts: { front, back: front }, pts: { front } };
  const expectAll = () => expect.poll(async () => (await drafts(stand)).at(-1)).toMatchObject({ data: { documents } });
  await expectAll();
  await stand.forget();
  await confirm(page);
  await expectAll();
  await phone.page.context().close();
});

test("an ad that lacks its price is refused, and leads to the step where that is entered", async ({ page, open }) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  await app.run(({ actions }) => actions.adsubmission.onSavePrice({ price: 0 }));
  await resume(page);
  await expect(page.getByText("Подтвердить и опубликовать")).toBeVisible();
  await publish(page, "Чтобы опубликовать объявление, укажите: цена");
  await page.getByRole("textbox", { name: "Цена авто" }).fill("990000");
  await page.getByText("Сохранить", { exact: true }).tap();
  await publish(page, "Ваше объявление создано!");
});

test("photos that haven't arrived are named before the ad goes on without them", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  await resume(page);
  await page.getByRole("button", { name: "Фото", exact: true }).tap();
  await stand.rule({ path: "/media/uploadImage", times: 2, status: 400, body: {} });
  await pick(page, "adsubmission_photo-add", "a.jpg", "b.jpg", "c.jpg", "d.jpg");
  await expect(page.getByText("Повторить")).toHaveCount(2);
  await expect(next(page)).toBeEnabled();
  const question = page.getByRole("alertdialog");
  await stand.rule({ path: "/media/uploadImage", times: 1, status: 400, body: {} });
  await goOn(page);
  await expect(question).toContainText("Не загружено фото: 2 из 4");
  await question.getByRole("button", { name: "Повторить" }).tap();
  await expect(page.getByText("Повторить")).toHaveCount(1);
  await expect(next(page)).toBeEnabled();
  await goOn(page);
  await expect(question).toContainText("Не загружено фото: 1 из 4");
  await question.getByRole("button", { name: "Продолжить без них" }).tap();
  await expect(page.getByRole("button", { name: /^Фото.*3 фото/ })).toBeVisible();
});

test("documents that were added after publishing reach the moderators, though the user goes back", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  await resume(page);
  await publish(page, "Ваше объявление создано!");
  await page.getByText("Нет, пока не планирую").tap();
  await stand.forget();
  // One that fails holds back no other.
  await stand.rule({ path: "/uploadFile", times: 1, status: 400, body: {} });
  await pick(page, "Лицевая сторона СТС", "sts.jpg");
  await expect(page.getByRole("button", { name: "Подтвердить добавление" })).toBeEnabled();
  await pick(page, /^Водительское/, "licence.jpg");
  await expect.poll(() => stand.requests("/uploadFile")).toHaveLength(2);
  await expect(page.getByRole("button", { name: "Подтвердить добавление" })).toBeEnabled();
  expect(await drafts(stand)).toEqual([]);
  // One that is slow follows.
  await stand.rule({ path: "/uploadFile", delay: 60_000 });
  await pick(page, "Задняя сторона СТС", "back.jpg");
  await app.pressBack();
  const driver_license = { front: { urls: { url_original: expect.stringMatching(/^http/) } } };
  await expect.poll(() => publications(stand)).toMatchObject([{ data: { documents: { driver_license } } }]);
  await stand.dropRules();
  const documents = { driver_license, sts: { back: expect.anything() } };
  await expect.poll(async () => (await publications(stand)).at(-1)).toMatchObject({ data: { documents } });
});

test("a browser makes photos smaller, tells how far they are, and asks before it closes their page", async ({
  page,
  open,
}) => {
  const app = await open({ user: ANNA });
  await beginWholeAd(app);
  await resume(page);
  await page.getByRole("button", { name: "Фото", exact: true }).tap();
  const photo = await page.evaluate(async () => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 2400, height: 1600 });
    const context = canvas.getContext("2d");
    const noise = new ImageData(2400, 1600);
    for (let place = 0; place < noise.data.length; place += 1) noise.data[place] = (place * 7919) % 251;
    context?.putImageData(noise, 0, 0);
    return canvas.toDataURL("image/jpeg", 1).split(",")[1] ?? "";
  });
  const buffer = Buffer.from(photo, "base64");
  const network = await page.context().newCDPSession(page);
  const limit = (uploadThroughput: number) =>
    network.send("Network.emulateNetworkConditions", {
      offline: false,
      latency: 0,
      downloadThroughput: -1,
      uploadThroughput,
    });
  await limit(200_000);
  const sent = page.waitForRequest("**/media/uploadImage");
  await page.getByRole("button", { name: "adsubmission_photo-add" }).tap();
  const picker = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "fileSelector_gallery" }).tap();
  await (await picker).setFiles([{ name: "big.jpg", mimeType: "image/jpeg", buffer }]);
  await expect(page.getByText(/^[1-9]\d?%$/)).toBeVisible();

  const asked = page.waitForEvent("dialog");
  await page.close({ runBeforeUnload: true });
  const question = await asked;
  expect(question.type()).toBe("beforeunload");
  await question.dismiss();
  await limit(-1);
  await expect(next(page)).toBeEnabled();
  const { requestBodySize } = await (await sent).sizes();
  expect(requestBodySize).toBeLessThan(buffer.length / 2);
});
