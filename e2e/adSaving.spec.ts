import { type App, expect, test } from "./harness";

const PLATE = "М777ММ77";

/** What the server has of the draft, as the app would load it. */
const readDraft = (app: App, car_id: number) =>
  app.run(async ({ RestV2 }, id) => {
    const { last_draft } = await RestV2.request("adGetCar", { car_id: id, tokens: ["tokenKavo"] });
    return last_draft?.car_data;
  }, car_id);

test("the app is killed while the server fails: after the next start the draft is what the seller entered last", async ({
  stand,
  open,
}) => {
  let app = await open();
  await app.enter(stand);
  const carId = await app.run(async ({ store, getMethods }, regNumber) => {
    const func = getMethods();
    await store.dispatch(func.adsubmission.onCheckVin({ regNumber }, func));
    await store.dispatch(func.adsubmission.onPreFillForm({ type: "auto" }, func));
    return store.getState().ad.targetInfoAd.car_id ?? 0;
  }, PLATE);
  expect(carId).toBeGreaterThan(0);

  for (const price of [500_000, 600_000]) {
    await stand.rule({ path: "/drafts/updateDraft", status: 503, body: {} });
    await stand.forget();
    await app.run(
      ({ store, getMethods }, next) =>
        void store.dispatch(getMethods().adsubmission.onSavePrice({ price: next }, getMethods())),
      price,
    );
    await expect.poll(() => stand.bodies("/drafts/updateDraft")).toHaveLength(1);
    expect((await readDraft(app, carId))?.price).not.toBe(price);
    await stand.dropRules();
    app = await open();
    await expect.poll(async () => (await readDraft(app, carId))?.price).toBe(price);
    await expect.poll(() => app.run(({ store }) => store.getState().ad.unsent)).toEqual({});
  }
  // Nothing is left that would be sent again.
  await stand.forget();
  app = await open();
  await expect.poll(() => stand.bodies("/subscriber/getSearchSubs")).not.toHaveLength(0);
  expect(await stand.bodies("/drafts/updateDraft")).toEqual([]);
});
