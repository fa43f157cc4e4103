import { ADSUBMISSION_UPDATE_STEP } from "@/modules/adsubmission/types";
import { PROFILE_OPEN_AD_SUBMISSION } from "@/modules/profile/types";
import { type App, expect, NEWCOMER, openIn, type Stand, test, turnTo } from "./harness";

const PLATE = "М777ММ77";

/** What the server has of the draft, as the app would load it. */
const readDraft = (app: App, car_id: number) =>
  app.run(async ({ RestV2 }, id) => {
    const { last_draft } = await RestV2.request("adGetCar", { car_id: id, tokens: ["tokenKavo"] });
    return last_draft?.car_data;
  }, car_id);

const savePrice = (app: App, price: number) =>
  app.run(({ actions }, next) => void actions.adsubmission.onSavePrice({ price: next }), price);
const beginDraft = (app: App) =>
  app.run(async ({ store, actions }, regNumber) => {
    await actions.adsubmission.onCheckVin({ regNumber });
    await actions.adsubmission.onPreFillForm({ type: "auto" });
    return store.getState().ad.targetInfoAd.car_id ?? 0;
  }, PLATE);
/** What the next start would send. */
const countUnsent = (app: App) =>
  app.run(({ store }) => {
    const layers = Object.values(store.getState().ad.unsent).flatMap(({ sent, confirmed }) => [sent, confirmed]);
    return layers.flatMap((entries) => Object.keys(entries ?? {})).length;
  });

/** Nothing is left that would be sent again. */
async function expectQuietStart(app: App, stand: Stand, open: () => Promise<App>) {
  await expect.poll(() => countUnsent(app)).toBe(0);
  // What is stored of ads is encrypted, but for the step: once that is there, so is the rest.
  await app.dispatch(ADSUBMISSION_UPDATE_STEP, { step: "preview" });
  await expect.poll(() => app.isStored("ad", '"step":"preview"')).toBe(true);
  await stand.forget();
  await open();
  await expect.poll(() => stand.bodies("/subscriber/getSearchSubs")).not.toHaveLength(0);
  expect(await stand.bodies("/drafts/updateDraft")).toEqual([]);
}

test("the app is killed while the server fails: after the next start the draft is what the seller entered last", async ({
  stand,
  open,
}) => {
  let app = await open({ user: NEWCOMER });
  const carId = await beginDraft(app);
  expect(carId).toBeGreaterThan(0);

  for (const price of [500_000, 600_000]) {
    await stand.rule({ path: "/drafts/updateDraft", status: 503, body: {} });
    await stand.forget();
    await savePrice(app, price);
    await expect.poll(() => stand.bodies("/drafts/updateDraft")).toHaveLength(1);
    expect((await readDraft(app, carId))?.price).not.toBe(price);
    await stand.dropRules();
    app = await open();
    await expect.poll(async () => (await readDraft(app, carId))?.price).toBe(price);
    await expect.poll(() => countUnsent(app)).toBe(0);
  }
  await expectQuietStart(app, stand, open);
});

test("of two windows, the one that saves last wins, though the other one repeats a save", async ({
  page,
  stand,
  open,
}) => {
  const first = await open({ user: NEWCOMER });
  const carId = await beginDraft(first);
  await expect.poll(() => first.isStored("ad", '"step":"data"')).toBe(true);
  const second = await openIn(await page.context().newPage(), stand);
  await turnTo(page);
  await stand.rule({ path: "/drafts/updateDraft", times: 1, status: 503, body: {} });
  await stand.forget();
  await savePrice(first, 500_000);
  await expect.poll(() => stand.bodies("/drafts/updateDraft")).toHaveLength(1);
  await turnTo(second.page);
  await savePrice(second, 600_000);
  await expect.poll(async () => (await readDraft(second, carId))?.price).toBe(600_000);
  await turnTo(page);
  await expect.poll(() => countUnsent(first)).toBe(0);
  expect((await readDraft(first, carId))?.price).toBe(600_000);

  await turnTo(second.page);
  await savePrice(second, 700_000);
  await expect.poll(async () => (await readDraft(second, carId))?.price).toBe(700_000);
  await turnTo(page);
  await first.dispatch(PROFILE_OPEN_AD_SUBMISSION, {});
  await expect.poll(() => first.run(({ store }) => store.getState().ad.targetInfoAd.data?.price)).toBe(700_000);
});

test("a save that the server refuses is told, and not sent again at the next start", async ({ page, stand, open }) => {
  const app = await open({ user: NEWCOMER });
  await beginDraft(app);
  await stand.rule({ path: "/drafts/updateDraft", status: 400, body: { data: { error_code: 3 } } });
  await savePrice(app, 500_000);
  await expect(page.getByText("Не удалось сохранить изменения в объявлении")).toBeVisible();
  await page.getByRole("tab", { name: "Профиль" }).tap();
  await page.getByRole("button", { name: "header_btn_right" }).tap();
  await expect(page.getByText("Изменения в объявлении ещё не отправлены")).toBeVisible();
  await page.getByRole("button", { name: "Отмена" }).tap();
  await expectQuietStart(app, stand, open);
});
