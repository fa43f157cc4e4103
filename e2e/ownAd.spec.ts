import { ANNA, enterCode, expect, test } from "./harness";

const AD = 20_001;

test("the user takes his ad off the market and deletes it, from its card", async ({ page, stand, open }) => {
  const app = await open();
  await app.signIn(stand, ANNA);
  await app.run(({ actions }, id) => actions.adList.onOpenAd({ id }), AD);
  const act = async (action: string) => {
    await page.getByRole("button", { name: "floatedHeader_actionButton_adMenu_button" }).tap();
    await page.getByRole("button", { name: action }).tap();
  };
  await stand.rule({ path: "/drafts/unpublish", times: 1, status: 500, body: {} });
  for (const said of [
    "Не удалось снять объявление с публикации. Попробуйте еще раз.",
    "Объявление снято с публикации",
  ]) {
    await act("Снять с публикации");
    await page.getByRole("button", { name: "Продано" }).first().tap();
    await expect(page.getByText(said)).toBeVisible();
    // A notice keeps others away while it is there.
    await expect(page.getByText(said)).toHaveCount(0);
  }
  const order = { car_id: AD, reason_code: expect.any(String), message: "" };
  expect(await stand.bodies("/drafts/unpublish")).toEqual([order, order]);

  // Only an ad that is off the market can be deleted.
  await act("Удалить");
  await page.getByRole("alertdialog").getByRole("button", { name: "Удалить" }).tap();
  await app.isAt("search");
  expect(await stand.bodies("/drafts/deleteCar")).toEqual([{ car_id: AD }]);
});

test("a link to the user's ad shows it in place of the car on the card", async ({ page, open }) => {
  const app = await open({ user: ANNA });
  await app.openCar({ is_new: true });
  const menu = page.getByRole("button", { name: "floatedHeader_actionButton_adMenu_button" });
  await expect(page.getByLabel("infocar_autoCard_name")).toBeVisible();
  await expect(menu).toHaveCount(0);
  await app.run(({ Deeplink }, link) => Deeplink.onLinking(link), `https://velora.example/app/ad/${AD}`);
  await expect(menu).toBeVisible();
  await app.pressBack();
  await app.isAt("search");
});

test("a guest who follows a link to his ad signs in first", async ({ page, stand, open }) => {
  const app = await open({ link: `/app/ad/${AD}` });
  await app.isAt("kavoid");
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9000000001");
  await enterCode(page, stand, ANNA);
  await app.isAt("infocar");
  await expect(page.getByRole("button", { name: "floatedHeader_actionButton_adMenu_button" })).toBeVisible();
});
