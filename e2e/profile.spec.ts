import type { Page } from "@playwright/test";
import { ANNA, answerAs, expect, ILYA, NEWCOMER, test } from "./harness";

const GUEST = "Войдите для получения полного доступа к приложению";
const HELLO = "Давайте познакомимся!";

const openProfile = (page: Page) => page.getByRole("tab", { name: "Профиль" }).tap();
const save = (page: Page) => page.getByLabel("btn_entername_save");
const nameField = (page: Page) => page.getByLabel("textIput_entername_firstName");
const card = (page: Page) => page.getByRole("button", { name: "profile_info" });

test("support waits for a name, which is saved once, however often one presses, and kept when it fails", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: NEWCOMER });
  await openProfile(page);
  await page.getByText("Написать в поддержку").tap();
  await nameField(page).fill("Pyotr");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("textbox", { name: "lastName" })).toBeFocused();
  await save(page).tap();
  await expect(page.getByText("Проверьте правильность ввода имени")).toBeVisible();
  await nameField(page).fill("Пётр");
  await expect(page.getByText("Проверьте правильность ввода имени")).toHaveCount(0);

  await stand.rule({ path: "/users/updateUserInfo", times: 1, status: 500, body: {} });
  await save(page).tap();
  await expect(page.getByText("Что-то пошло не так!")).toBeVisible();
  await expect(nameField(page)).toHaveValue("Пётр");
  await stand.forget();
  await stand.rule({ path: "/users/updateUserInfo", times: 1, delay: 1000 });
  await save(page).dblclick();
  await app.isAt("chat");
  expect(await stand.requests("/users/updateUserInfo")).toHaveLength(1);
  await expect(page.getByText("Я помощник Велоры")).toBeVisible();
});

test("a name that is saved after its user has left the form opens nothing any more", async ({ page, stand, open }) => {
  const app = await open({ user: NEWCOMER });
  await openProfile(page);
  await page.getByText("Написать в поддержку").tap();
  await nameField(page).fill("Пётр");
  await stand.rule({ path: "/users/updateUserInfo", times: 1, delay: 1500 });
  await save(page).tap();
  await app.pressBack();
  await expect(card(page)).toContainText("Пётр");
  await app.isAt("profile");
});

test("a logout takes the form away, and the next user finds nothing of the first in it", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  await openProfile(page);
  await card(page).tap();
  await expect(nameField(page)).toHaveValue("Анна");
  await app.run(({ actions }) => actions.profile.onLogout());
  await expect(page.getByText(HELLO)).toHaveCount(0);
  await expect(page.getByText(GUEST)).toBeVisible();

  await app.enter(stand, ILYA);
  await card(page).tap();
  await page.getByRole("button", { name: /^Ваше имя\*: Илья/ }).tap();
  await expect(page.getByText("Эти данные получены из вашего Kavo ID.")).toBeVisible();
  await expect(page.getByText(/Анна/)).toHaveCount(0);
});

test("who links an identity that has an older account gives that one up, once", async ({ page, stand, open }) => {
  const app = await open({ user: NEWCOMER });
  await openProfile(page);
  await card(page).tap();
  await answerAs(page, "Илья Морозов", "btn_entername_kavo_id");
  const giveUp = page.getByRole("button", { name: "Деактивировать старый аккаунт" });
  await expect(giveUp).toBeVisible();
  await stand.rule({ path: "/auth/upgradeUserV2", times: 1, status: 500, body: {} });
  await giveUp.tap();
  await expect(page.getByText("Что-то пошло не так!")).toBeVisible();
  await stand.forget();
  // Who leaves before the network is back keeps it. Calls that wait for the network are sent in their order.
  await page.context().setOffline(true);
  await giveUp.tap();
  await page.getByRole("button", { name: "Не сейчас" }).tap();
  await app.isAt("entername");
  const later = app.run(({ RestV2 }) => RestV2.request("getCurrentCity"));
  await page.context().setOffline(false);
  await later;
  expect(await stand.requests("/auth/upgradeUserV2")).toEqual([]);
  await app.run(({ Navigation }) => void Navigation.showModal("deactivateaccount"));
  await stand.rule({ path: "/auth/upgradeUserV2", times: 1, delay: 1000 });
  await giveUp.dblclick();
  await expect(card(page)).toContainText("Морозов Илья");
  expect(await stand.requests("/auth/upgradeUserV2")).toHaveLength(1);
  await card(page).tap();
  await expect(page.getByText("Номер телефона")).toBeVisible();
  await expect(page.getByLabel("btn_entername_kavo_id")).toHaveCount(0);
});

test("an employee holds the version to enter his number, once for each device", async ({ page, stand, open }) => {
  await stand.config({ isEmployeeNumberInput: true });
  await open();
  await openProfile(page);
  const hold = async () => {
    await page.getByText("Версия приложения").hover();
    await page.mouse.down();
    await page.waitForTimeout(3200);
    await page.mouse.up();
  };
  const field = page.getByRole("textbox", { name: "Табельный номер" });
  const send = page.getByRole("button", { name: "Отправить" });
  await hold();
  await field.fill("1234567");
  await expect(send).toBeDisabled();
  await field.fill("12345678");
  await stand.rule({ path: "/tabnumbers/addTabNumber", times: 1, status: 500, body: {} });
  await send.tap();
  await expect(page.getByText("Ошибка, попробуйте еще раз")).toBeVisible();
  await send.tap();
  await expect(field).toHaveCount(0);
  await expect(page.getByText("Ошибка, попробуйте еще раз")).toHaveCount(0);
  await hold();
  await expect(page.getByText("Ввод табельного номера заблокирован")).toBeVisible();
});

test("who deletes his profile is signed out; a failure leaves it to him", async ({ page, stand, open }) => {
  const app = await open({ os: "ios", user: ANNA });
  await openProfile(page);
  await stand.rule({ path: "/users/deleteUserV2", times: 1, status: 500, body: {} });
  for (const [words, isSignedIn] of [
    ["Что-то пошло не так!", true],
    ["Профиль удален!", false],
  ] as const) {
    await card(page).tap();
    await page.getByRole("button", { name: "btn_entername_delete_user" }).tap();
    await page.getByText("Удалить", { exact: true }).tap();
    await expect(page.getByText(words)).toBeVisible();
    expect(await app.isSignedIn()).toBe(isSignedIn);
  }
});
