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
