import type { Page } from "@playwright/test";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { OFFERS_SHOW } from "@/modules/offers/types";
import { ANNA, type App, expect, openIn, test } from "./harness";

/** The first used cars of the market. */
const findCars = (app: App) =>
  app.run(async ({ RestV2 }) => {
    const { results } = await RestV2.request("getCars", { page: 1, perPage: 3, filter: { is_new: false } });
    return results.map(({ uuid, brand, model }) => ({ uuid, name: `${brand} ${model}` }));
  });
const openCard = (app: App, uuid: string) => app.openCar({ uuid: [uuid] });
const openCar = (app: App) => app.run(({ store }) => store.getState().searcher.openCar.uuid);
const header = (page: Page, name: string) =>
  page.getByRole("heading", { name: "header_text_title" }).filter({ hasText: name });
const write = (page: Page) => page.getByRole("button", { name: "Написать", exact: true }).last().tap();

test("of two cars opened in a hurry the card shows the last, and still does after a screen over it", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const [first, last] = await findCars(app);
  const name = page.getByLabel("infocar_autoCard_name");
  await stand.rule({ path: "/searcher/getCar", times: 1, delay: 2000 });
  const lateAnswer = page.waitForResponse((answer) => answer.request().postData() === `{"uuid":"${first.uuid}"}`);
  await app.dispatch(LISTCAR_OPEN_CAR, { idCar: first.uuid });
  await expect.poll(() => stand.bodies("/searcher/getCar")).toContainEqual({ uuid: first.uuid });
  await page.getByRole("button", { name: "floatedHeader_actionButton_goBack_button" }).tap();
  await app.isAt("search");
  await app.dispatch(LISTCAR_OPEN_CAR, { idCar: last.uuid });
  await expect(name).toHaveText(last.name);
  await lateAnswer;
  await expect(name).toHaveText(last.name);

  await app.dispatch(OFFERS_SHOW);
  await app.isAt("offers");
  await app.pressBack();
  await app.isAt("infocar");
  await expect(name).toHaveText(last.name);
});

test("a car that is proposed in a chat gets a chat of its own, and the chat's header leads to the chat's car", async ({
  page,
  open,
}) => {
  const app = await open({ user: ANNA });
  const [first, other] = await findCars(app);
  await openCard(app, first.uuid);
  await write(page);
  await app.isAt("chat");
  await expect(header(page, first.name)).toBeVisible();
  const field = page.getByRole("textbox", { name: "chat_textInput" });
  await field.fill(`https://velora.example/cars/all/${other.uuid}`);
  await page.getByRole("button", { name: "chat_sendButton" }).tap();
  const proposal = page.getByRole("button", { name: other.name }).last();
  await proposal.tap();
  await app.isAt("infocar");
  await expect.poll(() => openCar(app)).toBe(other.uuid);

  await app.pressBack();
  await app.isAt("chat");
  await page.getByRole("button", { name: "header_btn_right" }).tap();
  await app.isAt("infocar");
  await expect.poll(() => openCar(app)).toBe(first.uuid);
  await write(page);
  await app.isAt("chat");

  await proposal.tap();
  await app.isAt("infocar");
  await expect.poll(() => openCar(app)).toBe(other.uuid);
  await write(page);
  await app.isAt("chat");
  await expect(header(page, other.name)).toBeVisible();
  await field.fill("Приеду посмотреть завтра");
  await page.getByRole("button", { name: "chat_sendButton" }).tap();
  await expect(page.getByLabel("chat_message").filter({ hasText: "Приеду посмотреть завтра" })).toBeVisible();
});

test("a link to a car starts the app on its card", async ({ open }) => {
  const [{ uuid }] = await findCars(await open());
  const app = await open({ link: `https://velora.example/cars/${uuid}` });
  await app.isAt("infocar");
  await expect.poll(() => openCar(app)).toBe(uuid);
});

test("on a slow network a shared car has its place from the start, and what can wait doesn't hold it up", async ({
  browser,
  page,
  stand,
  open,
}) => {
  const other = await browser.newPage();
  const [{ uuid }] = await findCars(await openIn(other, stand));
  await other.close();
  let letPass = () => {};
  const opened = new Promise<void>((resolve) => {
    letPass = resolve;
  });
  await page.route("**/__common-*.js", async (route) => {
    await opened;
    await route.continue();
  });
  await stand.forget();
  // The page counts as loaded once its scripts are there.
  const opening = open({ link: `https://velora.example/cars/all/${uuid}` });
  await page.waitForFunction("globalThis.velora?.Navigation.getTargetScreen() === 'infocar'");
  letPass();
  const app = await opening;
  await expect.poll(() => openCar(app)).toBe(uuid);
  await expect.poll(() => stand.requests("getRegions")).not.toEqual([]);
  const paths = (await stand.requests()).map(({ path }) => path);
  expect(paths.indexOf("/searcher/getCar")).toBeLessThan(paths.indexOf("/searcher/getRegions"));
});

test("each car has a loan application of its own, and what comes of it late stays with that car", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  const [first, other] = await findCars(app);
  const applications = () => stand.bodies("createClientCreditRequest");
  const send = page.getByLabel("creditWidget", { exact: true }).getByRole("button", { name: /button$/ });

  await openCard(app, first.uuid);
  await stand.rule({ path: "createClientCreditRequest", delay: 60_000, status: 500, times: 1 });
  await send.tap();
  await expect.poll(applications).toHaveLength(1);
  await app.pressBack();
  await app.isAt("search");
  await openCard(app, other.uuid);
  const bank = page.waitForEvent("popup");
  await send.tap();
  await (await bank).close();
  expect(await applications()).toMatchObject([{ car_uuid: first.uuid }, { car_uuid: other.uuid }]);

  const refusal = page.waitForResponse((response) => response.url().includes("createClientCreditRequest"));
  await stand.dropRules();
  await (await refusal).finished();
  await write(page);
  await app.isAt("chat");
  await expect(header(page, other.name)).toBeVisible();
  await expect(page.getByText("Хочу оформить автокредит")).toHaveCount(0);
});

test("the free report on a card is there after a login, too, which drops what a guest had loaded", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const [{ uuid }] = await findCars(app);
  await openCard(app, uuid);
  const facts = page.getByText(/владел(?:ец|ьца|ьцев) по ПТС/);
  await facts.scrollIntoViewIfNeeded();
  // The account of a newcomer has no reports.
  await app.enter(stand, "79000000077");
  await app.run(({ actions }) => actions.reports.onInit());
  await expect.poll(() => stand.bodies("getCarReport")).toEqual([{ uuid }, { uuid }]);
  await expect(facts).toBeVisible();
});
