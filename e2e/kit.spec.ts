import type { Page } from "@playwright/test";
import type { LoadDoc } from "@/library/UI/DocList";
import type { AdActionHandle } from "@/library/UI/ModalAdAction";
import { test as base, expect } from "./harness";

type Calls = [name: string, args: unknown[]][];
type Upload = Parameters<LoadDoc>[0];

interface Kit {
  /** Shows one component alone. Properties that are functions stand as `true`. */
  show(name: string, props: object): Promise<void>;
  /** What the component has called and asked of services since the last time, in short. */
  calls(): Promise<unknown[][]>;
  asked(): Promise<unknown[][]>;
}

const take = (page: Page, list: "calls" | "asked") =>
  page.evaluate((name) => {
    const { velora } = globalThis as unknown as { velora: Record<string, Calls> };
    return velora[name].splice(0).map(([called, args]) => [called, ...args]);
  }, list);

const test = base.extend<{ kit: Kit }>({
  kit: async ({ page, stand }, use) => {
    await use({
      show: async (name, props) => {
        await page.goto(`${stand.address}/?${new URLSearchParams({ kit: name, props: JSON.stringify(props) })}`);
        await expect(page.locator("#splash")).toHaveCount(0);
      },
      calls: () => take(page, "calls"),
      asked: () => take(page, "asked"),
    });
  },
});

const PICTURE = "/pictures/interiors/dark.webp";
const NOTE = { text: "ООО «Ромашка», ИНН 7700000000" };

test("a banner reports what happens to it; an advertiser's one has a note in place of the cross", async ({
  page,
  kit,
}) => {
  const banner = {
    type: "v4",
    id: "b1",
    link: "https://velora.ru/credit",
    title: "Кредит",
    isClose: true,
    analyticsEvent: { name: "credit_banner", params: { type: "b1" } },
    onOpenPromo: true,
    onClose: true,
  };
  await kit.show("PromoFlyer", banner);
  const params = { type: "b1", banner_type: "v4" };
  await expect.poll(kit.asked).toEqual([["customEvent", "banner_show", params]]);
  await page.getByText("Кредит").tap();
  await expect.poll(kit.asked).toEqual([
    ["customEvent", "banner_press", params],
    ["customEvent", "credit_banner", params],
  ]);
  await expect.poll(kit.calls).toEqual([["onOpenPromo", { uri: banner.link, id: "b1" }]]);
  await page.getByRole("button", { name: "Закрыть", exact: true }).tap();
  await expect.poll(kit.asked).toEqual([["customEvent", "banner_close", { type: "b1" }]]);
  await expect.poll(kit.calls).toEqual([["onClose", { id: "b1" }]]);

  await kit.show("PromoFlyer", { ...banner, advertisement: NOTE });
  await kit.asked();
  await expect(page.getByRole("button", { name: "Закрыть", exact: true })).toHaveCount(0);
  await page.getByText("Реклама").tap();
  await page.waitForTimeout(200);
  await page.mouse.click(195, 100);
  await expect(page.getByRole("dialog")).toHaveCount(0);
  expect(await kit.asked()).toEqual([]);
  await page.getByText("Кредит").tap();
  await expect.poll(kit.calls).toEqual([["onOpenPromo", { uri: banner.link, id: "b1" }]]);
});

test("stories go on with a press and wait while a note is read", async ({ page, kit }) => {
  await page.clock.install();
  const slide = { uri: PICTURE, title: "Первый слайд" };
  const second = {
    uri: `${PICTURE}?2`,
    title: "Второй слайд",
    urlDetailInfo: "https://velora.ru",
    advertisement: NOTE,
  };
  await kit.show("Story", {
    storyInitKey: 42,
    items: [
      { id: 42, items: [slide, second] },
      { id: 43, items: [{ uri: `${PICTURE}?3`, title: "Другая история" }] },
      { id: 44 },
    ],
    onOpenStories: true,
    onClose: true,
  });
  await expect(page.getByRole("img", { name: "Первый слайд" })).toBeVisible();
  const goOn = () => page.touchscreen.tap(351, 400);
  await goOn();
  const more = page.getByRole("button", { name: "Подробнее" });
  await expect(more).toBeVisible();
  await page.getByRole("button", { name: "Реклама" }).tap();
  await expect(page.getByText(NOTE.text)).toBeVisible();
  await page.clock.runFor(12_000);
  await page.keyboard.press("Escape");
  await expect(page.getByText(NOTE.text)).toHaveCount(0);
  await expect(more).toBeVisible();
  expect(await kit.calls()).toEqual([]);

  await goOn();
  await expect(page.getByRole("img", { name: "Другая история" })).toBeVisible();
  await expect.poll(kit.calls).toEqual([
    ["onOpenStories", { storyId: 43 }],
    ["onOpenStories", { storyId: 44 }],
  ]);
  await page.getByRole("button", { name: "Закрыть", exact: true }).tap();
  await expect.poll(kit.calls).toEqual([["onClose"]]);
  await page.waitForTimeout(500);
  expect(await kit.calls()).toEqual([]);
});

test("a car card loads its first photo alone, and its payment is a button of its own", async ({ page, kit }) => {
  const wanted: string[] = [];
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route(`**${PICTURE}*`, async (route) => {
    wanted.push(new URL(route.request().url()).search);
    await answered;
    await route.continue();
  });
  const card = {
    idCar: "1",
    name: "Kia Rio",
    price: "1 250 000",
    creditPrice: "25 000",
    isPublished: true,
    photoList: [1, 2, 3, 4, 5].map((id) => ({ id: `${id}`, source: { uri: `${PICTURE}?${id}` } })),
    onAction: true,
    onPressCredit: true,
  };
  await kit.show("CardAuto", card);
  await expect.poll(() => wanted.length).toBeGreaterThan(0);
  await page.waitForTimeout(300);
  expect(wanted).toEqual(["?1"]);
  answer();
  await expect.poll(() => wanted.length).toBeGreaterThan(1);

  await expect(page.getByText("1 250 000\u00a0₽")).toBeVisible();
  await page.getByRole("button", { name: "от 25 000 ₽/мес", exact: true }).tap();
  await expect.poll(kit.calls).toEqual([["onPressCredit", "1"]]);

  await kit.show("CardAuto", { ...card, isPublished: false });
  const notice = "Объявление снято с публикации. Попробуйте подобрать подходящее авто среди наших предложений.";
  await page.getByText(notice).tap({ force: true });
  await expect.poll(kit.calls).toEqual([["onAction", "1"]]);
});

test("a link in an explanation opens once the sheet has gone", async ({ page, kit }) => {
  await kit.show("ToolTip", { text: "Читайте [правила](https://velora.ru/rules)" });
  const question = page.getByRole("button", { name: "Подсказка" });
  await question.focus();
  await page.keyboard.press("Enter");
  const link = page.getByRole("dialog").getByRole("link", { name: "правила" });
  await expect(link).toBeVisible();
  await page.keyboard.press("Tab");
  await expect(link).toBeFocused();
  await page.keyboard.press("Enter");
  await expect.poll(kit.asked).toEqual([["onLinking", "https://velora.ru/rules"]]);
  expect(await page.getByRole("dialog").count()).toBe(0);
  await expect(question).toBeFocused();
});

test("an explanation whose code can't be loaded comes later and breaks nothing", async ({ page, kit }) => {
  let isAway = true;
  await page.route(/\/Markup-/, (route) => (isAway ? route.abort() : route.continue()));
  await kit.show("ToolTip", { html: "<p>Документы <b>проверены</b></p>" });
  const failure = page.waitForEvent("requestfailed");
  await page.getByRole("button", { name: "Подсказка" }).tap();
  await failure;
  isAway = false;
  await expect(page.getByRole("dialog").getByText("проверены")).toBeVisible();
});

test("fields write prices and phone numbers as people read them", async ({ page, kit }) => {
  await kit.show("TextInput", { keyboardType: "numeric", digits: " ", onChangeText: true });
  const field = page.getByRole("textbox");
  await field.pressSequentially("1234567");
  await expect(field).toHaveValue("1 234 567");
  expect((await kit.calls()).at(-1)).toEqual(["onChangeText", "1234567"]);

  await kit.show("TextInput", { mask: "+7 (000) 000-00-00" });
  await field.pressSequentially("89161234567");
  await expect(field).toHaveValue("+7 (916) 123-45-67");
});

test("a field says in full what it asks for, also on a small phone", async ({ page, kit }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await kit.show("TextField", { title: "Доход по основному месту работы, ₽/мес" });
  const title = page.getByText(/^Доход/);
  expect(await title.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test("a short title stands where it is told to", async ({ page, kit }) => {
  await kit.show("Blocks", { blocks: [{ type: "TITLE", title: "Выгода", position: "center" }] });
  const { x = 0, width = 0 } = (await page.getByText("Выгода").boundingBox()) ?? {};
  expect(x + width / 2).toBeCloseTo(390 / 2, 0);
});

test("a broken picture is asked for four times and leaves initials", async ({ page, kit }) => {
  let requests = 0;
  await page.route("**/broken.png*", (route) => {
    requests += 1;
    return route.fulfill({ status: 500 });
  });
  await kit.show("Image", {
    isFast: true,
    source: "/broken.png",
    text: "аб",
    style: { width: 56, height: 56 },
    onError: true,
  });
  await expect.poll(kit.calls).toEqual([["onError"]]);
  await expect(page.getByText("АБ")).toBeVisible();
  expect(requests).toBe(4);
});

const CARS = Array.from({ length: 1000 }, (_, id) => ({ id, idCar: `${id}`, name: `Kia ${id}`, price: "1" }));
const LISTS = {
  cards: { data: CARS, renderItem: { $: "CardAuto", props: { isPublished: true } } },
  "rows of a given height": {
    data: CARS.map(({ id, name }) => ({ id, title: name })),
    renderItem: { $: "SelectItem" },
    getItemLayout: 48,
  },
};
for (const [rows, list] of Object.entries(LISTS))
  test(`a list of a thousand ${rows} keeps few of them drawn`, async ({ page, kit }) => {
    await kit.show("FlatList", { ...list, style: { height: 800 } });
    const cards = page.getByText(/^Kia \d+$/);
    await expect(cards.first()).toBeVisible();
    await page.mouse.move(195, 400);
    let most = 0;
    const scroll = async () => {
      await page.mouse.wheel(0, 1500);
      most = Math.max(most, await cards.count());
      return Number((await cards.last().textContent())?.replace("Kia ", ""));
    };
    await expect.poll(scroll, { intervals: [50] }).toBeGreaterThan(60);
    expect(most).toBeLessThanOrEqual(60);
  });

test("a video waits for the code that plays it", async ({ page, kit }) => {
  let isAway = true;
  await page.route(/\/VideoPlayer-/, (route) => (isAway ? route.abort() : route.continue()));
  const failure = page.waitForEvent("requestfailed");
  await kit.show("VideoPreview", { source: { uri: "/none.webm" }, isViewable: true });
  await failure;
  isAway = false;
  await expect(page.locator("video")).toHaveCount(1);
});

test("a photo of a document that was deleted while it uploaded doesn't come back", async ({ page, kit }) => {
  await kit.show("DocList", { onLoadDoc: true, onSaveDoc: true, onClose: true, onOpenGallery: true });
  await expect(page.getByText("Добавьте свои документы")).toBeVisible();
  const skip = page.getByRole("button", { name: "Пропустить" });
  const confirm = page.getByRole("button", { name: "Подтвердить добавление" });
  const pick = async () => {
    await page.getByRole("button", { name: "Водительское удостоверение" }).tap();
    const chooser = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "Галерея" }).tap();
    await (await chooser).setFiles("src/assets/source/ic_ok.png");
    await expect(page.getByRole("button", { name: "Удалить фото" }).first()).toBeVisible();
    await expect(skip.or(confirm)).toHaveCount(0);
  };
  const finishUpload = () =>
    page.evaluate(() => {
      const { velora } = globalThis as unknown as { velora: { calls: [string, [Upload]][] } };
      const [[, [{ files, type, callback }]]] = velora.calls.splice(0);
      callback({ ...files[0], url: "https://velora.ru/1.png" }, type, "success");
    });

  await pick();
  await page.getByRole("button", { name: "Удалить фото" }).first().tap();
  await finishUpload();
  await expect(skip).toBeVisible();

  await page.waitForTimeout(1000);
  await pick();
  await finishUpload();
  await confirm.tap();
  await expect.poll(kit.calls).toEqual([["onSaveDoc", expect.objectContaining({ ptsBack: null })]]);
});

test("an own ad is taken off sale for the last of many reasons, and the sheet leaves the page free", async ({
  page,
  kit,
}) => {
  const unpublishReasons = Array.from({ length: 12 }, (_, id) => ({ id, type: `type${id}`, title: `Причина ${id}` }));
  await kit.show("ModalAdAction", { unpublishReasons, onUnpublishAd: true, onRequestClose: true });
  const open = (status: string) =>
    page.evaluate(
      (adStatus) => {
        const { velora } = globalThis as unknown as { velora: { handle: AdActionHandle } };
        velora.handle.handleOpen("7", adStatus);
      },
      status as Parameters<AdActionHandle["handleOpen"]>[1],
    );
  const buttons = page.getByRole("dialog").getByRole("button");

  await open("published");
  await expect(buttons).toHaveText(["Редактировать", "Снять с публикации"]);
  await buttons.last().tap();
  await expect(page.getByText("Укажите причину")).toBeVisible();
  await buttons.last().tap();
  await expect.poll(kit.calls).toEqual([["onUnpublishAd", { type: "type11", id: "7" }]]);

  await open("blocked");
  await expect(buttons).toHaveText(["Удалить"]);
  await page.touchscreen.tap(195, 100);
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect.poll(kit.calls).toEqual([["onRequestClose"]]);
  await expect(page.locator("[inert]")).toHaveCount(0);
});

test("the form for selling a car to the platform closes its sheet and reports once", async ({ page, stand, kit }) => {
  await kit.show("BuyoutFlyer", {
    buttonText: "Оставить заявку",
    uri: `${stand.address}/site/sell_car_velora/`,
    finishButtonId: "finish",
    onOpenForm: true,
    onFinishForm: true,
  });
  await page.getByText("Оставить заявку").tap();
  await page.frameLocator("iframe").getByText("Готово").tap();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect.poll(kit.calls).toEqual([["onOpenForm"], ["onFinishForm"]]);
});
