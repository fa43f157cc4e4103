import { buildPhones, phoneRelease } from "../../scripts/phoneApp";
import { CAR, expect, NEWCOMER, test } from "./harness";

test("the app that users get starts, signs a new one in and opens a car", async ({ os, stand, start }) => {
  test.setTimeout(10 * 60 * 1000);
  const release = phoneRelease(os);
  await buildPhones(release);
  const phone = await start({ build: release.target, answers: { "ExpoApplication.applicationId": "ru.velora.app" } });
  await phone.touch("Пропустить");
  // It can be driven by touches alone.
  expect(await phone.run((velora) => velora)).toBeUndefined();
  await phone.touch("Закрыть");

  await phone.touch("Профиль");
  await phone.touch("Войдите");
  await phone.type(NEWCOMER.slice(1));
  await phone.type(await stand.codeFor(NEWCOMER));
  await phone.touch("Не сейчас");
  await phone.sees("Мои объявления");

  await phone.touch("Главная");
  await phone.touch(CAR);
  await phone.sees("Характеристики");
  await phone.sees("Позвонить");
});
