import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { OFFERS_SHOW } from "@/modules/offers/types";
import { expect, test } from "./harness";

test("of two cars opened in a hurry the card shows the last, and still does after a screen over it", async ({
  page,
  stand,
  open,
}) => {
  const app = await open();
  const [first, last] = await app.run(async ({ RestV2 }) => {
    const { results } = await RestV2.request("getCars", { page: 1, perPage: 2 });
    return results.map(({ uuid, brand, model }) => ({ uuid, name: `${brand} ${model}` }));
  });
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
