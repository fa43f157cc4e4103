import { PROFILE_OPEN_RATING } from "@/modules/profile/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { APP_SHOW_ONBOARDING, APP_START_TUTORIAL } from "@/store/app/types";
import { expect, test } from "./harness";

test("what greets a new user is drawn, and gives way", async ({ start, os }) => {
  const phone = await start();
  await phone.isAt("search");
  await phone.dispatch(APP_SHOW_ONBOARDING);
  await phone.sees("Помощь с выбором авто");
  if (os === "ios") await phone.sees({ gestureEnabled: false });
  else phone.goBack();
  await phone.touch("Далее");
  await phone.touch("Пропустить");
  await phone.isAt("search");

  await phone.dispatch(APP_START_TUTORIAL, { mod: "ad" });
  await phone.sees(os === "ios" ? "Продажа авто в В.Лора" : "Продажа авто в Велора");
  await phone.touch("Попробовать");
  await phone.isAt("kavoid");
});

test("a rating, a page of the content service and the offer of a list are drawn", async ({ start, stand }) => {
  const phone = await start();
  await phone.isAt("search");
  await phone.dispatch(PROFILE_OPEN_RATING);
  await phone.touch("rating_star_3");
  await phone.touch("Написать отзыв");
  await phone.isAt("ratingFeedback");
  await phone.touch("Отправить");
  await phone.untilCalled("Vibration.vibrate");
  expect(await stand.requests("web_requests")).toEqual([]);
  phone.goBack();
  await phone.isAt("search");

  phone.openLink("velora://velora.example/safedeal");
  await phone.sees("Продавец получает оплату");
  phone.goBack();
  await phone.isAt("search");
  await phone.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {}, currentOpenModalInListCars: "new_cars" });
  await phone.sees("Новые автомобили с гарантией");
});
