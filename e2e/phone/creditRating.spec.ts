import { CREDIT_RATING_OPEN_LOADING_SCREEN, CREDIT_RATING_OPEN_LOW_RATING_SCREEN } from "@/modules/creditRating/types";
import { CAR, expect, test } from "./harness";

test("the wait for a credit rating can be left; a low rating ends with a hint over the tabs", async ({ start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.dispatch(CREDIT_RATING_OPEN_LOADING_SCREEN);
  await phone.sees("Секундочку");
  phone.goBack();
  await phone.isAt("search");
  await phone.dispatch(CREDIT_RATING_OPEN_LOW_RATING_SCREEN);
  await phone.sees("У вас низкий кредитный рейтинг, но это не беда 😉");
  await phone.touch("header_btn_left");
  await phone.sees("Подайте заявку на кредит позже");
  await phone.touch("Закрыть");
  await expect.poll(() => phone.shows("Подайте заявку на кредит позже")).toBe(false);
});
