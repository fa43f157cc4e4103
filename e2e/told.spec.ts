import { FILTER_OPEN } from "@/modules/filter/types";
import { PROFILE_OPEN_KAVO_ID } from "@/modules/profile/types";
import { expect, listen, NEWCOMER, test } from "./harness";

test("a wrong code is told once", async ({ page, stand, open }) => {
  const told = await listen(page);
  const app = await open();
  await app.dispatch(PROFILE_OPEN_KAVO_ID);
  await page.getByRole("textbox").fill(NEWCOMER.slice(1));
  await expect.poll(async () => (await stand.codes())[NEWCOMER]).toBeDefined();
  await page.getByRole("textbox", { name: "code_input" }).fill("000000");
  await expect.poll(told).toEqual(["Неверный код"]);
});

test("what a choice leads to is told once it has settled, and nothing that has been there all along", async ({
  page,
  open,
}) => {
  const told = await listen(page);
  const app = await open();
  await app.dispatch(FILTER_OPEN);
  await app.isAt("filter");
  const show = page.getByRole("button", { name: "filter_mainScreen_searchButton" });
  await expect(show).toHaveText(/предложени/);
  await page.getByText("Новые", { exact: true }).tap();
  await expect.poll(told).toEqual([expect.stringMatching(/^Показать \d+ предложени/)]);

  await show.tap();
  await app.isAt("listcar");
  await page.getByRole("button", { name: "header_btn_right" }).tap();
  await page.getByText("По пробегу").tap();
  await expect.poll(told).toEqual([expect.any(String), "По пробегу"]);
});
