import type { Page } from "@playwright/test";
import { step1, step2 } from "@/modules/secondCallForm/answers";
import { SECOND_CALL_SAVE_FORM } from "@/modules/secondCallForm/types";
import { webHost } from "../src/platform/productSettings";
import { ANNA, enterCode, expect, tapTwice, test } from "./harness";

const linkTo = (id: string) => `https://${webHost}/second-call-form?applicationId=${id}`;
/** Steps lie side by side: only one is in sight. */
const field = (page: Page, name: string | RegExp) =>
  page.getByRole("textbox", { name, exact: true }).filter({ visible: true }).first();
const next = (page: Page) => page.getByRole("button", { name: "secondCallForm_go-next" }).filter({ visible: true });
const title = (page: Page, name: string) => page.getByRole("heading", { name: "header_text_title" }).getByText(name);

async function fill(page: Page, answers: Record<string, string>) {
  for (const [name, answer] of Object.entries(answers)) await field(page, name).fill(answer);
}

const person = { Фамилия: "Ким", Имя: "Анна", Отчество: "Ивановна", "Дата рождения": "01021990" };
const address = { Город: "Омск", Улица: "Мира", Дом: "5", Корпус: "2", "Квартира/офис": "7" };
const phones = { "Номер мобильного телефона": "9161234567", "Дополнительный номер телефона": "9161234568" };
const licence = { "Серия и номер": "7712345678", "Дата выдачи": "01022020", "Кем выдано": "ГИБДД 5501" };
const work = {
  "Название организации": "ООО Ромашка",
  "Сфера деятельности": "Торговля",
  Должность: "Кассир",
  "Город работы": "Омск",
  "Рабочий номер телефона": "3812123456",
  "Стаж работы в данной организации": "2,5",
  "Доход по основному месту работы, ₽/мес": "150000",
  "Дополнительный доход, ₽/мес": "0",
};

test("a guest answers in three sittings and signs in to send: the bank gets what stood there, once", async ({
  page,
  stand,
  open,
}) => {
  let app = await open({ link: linkTo("a1") });
  await next(page).tap();
  await expect(page.getByText("Обязательное поле").first()).toBeVisible();
  await expect(field(page, "Фамилия")).toBeFocused();
  await page.keyboard.press("Enter");
  await expect(field(page, "Имя")).toBeFocused();
  await fill(page, { ...person, ...address });
  await expect
    .poll(() => app.run(({ store }) => Object.values(store.getState().secondCall.draft ?? {})))
    .toContain("Мира");
  await app.persist();

  // The phone has closed the app in the middle of a step.
  app = await open({ link: linkTo("a1") });
  await expect(field(page, "Отчество")).toHaveValue("Ивановна");
  await fill(page, phones);
  // Below its left half lies the way back.
  await tapTwice(next(page));
  await expect(title(page, "Документы")).toBeVisible();
  // Its button is gone: who goes by keyboard, or can't see the screen, begins at the title.
  await expect(page.getByRole("heading").filter({ hasText: "Документы" })).toBeFocused();
  await fill(page, licence);
  await next(page).tap();
  await expect(title(page, "Сведения о семье")).toBeVisible();

  // What was emptied in a step that was saved before is gone, and other steps keep what was typed.
  await fill(page, { "Количество несовершеннолетних детей": "0" });
  for (const _step of ["Документы", "Личные данные"]) {
    await page.getByRole("button", { name: "secondCallForm_go-back" }).filter({ visible: true }).tap();
  }
  await field(page, "Корпус").fill("");
  const isSame = page.getByRole("switch", { name: "Адрес проживания совпадает с адресом регистрации" });
  await isSame.tap();
  await expect(isSame).not.toBeChecked();
  await page.getByRole("textbox", { name: "Город", exact: true }).last().fill("Тула");
  await page.getByText("Адрес проживания совпадает с адресом регистрации").tap();
  await expect(isSame).toBeChecked();
  for (const _step of ["Документы", "Сведения о семье"]) await next(page).tap();
  await expect(field(page, "Количество несовершеннолетних детей")).toHaveValue("0");
  const status = page.getByRole("button", { name: /^Семейное положение/ });
  await status.tap();
  await page.getByRole("radio", { name: "Женат / Замужем" }).tap();
  await expect(field(page, "ФИО супруга(и)")).toBeVisible();
  await status.tap();
  await page.getByRole("radio", { name: "Вдовец / Вдова" }).tap();
  await next(page).tap();
  await expect(title(page, "Сведения о занятости")).toBeVisible();

  app = await open({ link: linkTo("a1") });
  // Many addresses have no "Корпус".
  await expect(title(page, "Сведения о занятости")).toBeVisible();
  await fill(page, work);
  await next(page).tap();
  await next(page).tap();
  await expect(page.getByText("Требуется ваше согласие")).toBeVisible();
  await page.getByRole("switch", { name: /^Согласие/ }).tap();
  await next(page).tap();

  await app.isAt("kavoid");
  const number = page.getByRole("textbox", { name: "Ваш номер телефона" });
  await expect(number).toHaveValue("(916) 123-45-67");
  const getCode = page.getByRole("button", { name: "Получить код по СМС" });
  await number.fill("9171234567");
  await getCode.tap();
  await page.getByRole("link", { name: "Изменить" }).tap();
  await expect(number).toHaveValue("(917) 123-45-67");
  await number.fill("9161234567");
  await getCode.tap();
  await enterCode(page, stand, "79161234567");
  await expect(page.getByText("Спасибо! Менеджер свяжется с вами в ближайшее время")).toBeVisible();
  const [sent, ...more] = await stand.bodies("saveLeadPersonalInfo");
  expect(more).toEqual([]);
  expect(sent).toEqual({
    application_id: "a1",
    client_personal_info: {
      family_name: "Ким",
      middle_name: "Ивановна",
      given_name: "Анна",
      birth_date: "01.02.1990",
      ...{ city: "Омск", street: "Мира", home: "5", frame: "", building: "", flat: "7" },
      ...{ living_city: "Омск", living_street: "Мира", living_home: "5" },
      ...{ living_frame: "", living_building: "", living_flat: "7" },
      ...{ main_phone: "9161234567", additional_phone: "9161234568" },
      ...{ doc_number: "7712345678", issue_date: "01.02.2020", issued_by: "ГИБДД 5501" },
      ...{ family_status: 4, num_of_children: "0" },
      ...{ partner_full_name: "", partner_birth_date: "", partner_phone: "", partner_income: "" },
      ...{ organization: "ООО Ромашка", field_of_activity: "Торговля", work_position: "Кассир" },
      ...{ work_city: "Омск", work_street: "", work_home: "", work_frame: "", work_building: "", work_flat: "" },
      ...{ work_phone: "3812123456", work_experience: "2.5", work_income: "150000", additional_income: "0" },
    },
  });
  await app.pressBack();
  await app.isAt("search");

  // The link is done with; another one opens an empty form.
  const follow = (link: string) => app.run(({ Deeplink }, url) => Deeplink.onLinking(url), link);
  await follow(linkTo("a1"));
  await expect(page.getByText(/^Вы уже отправили данные в Велора/)).toBeVisible();
  await follow(linkTo("a2"));
  await expect(field(page, "Фамилия")).toHaveValue("");
});

test("whose link is too old is led to the manager; who signs out leaves no form behind", async ({
  page,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  const follow = (link: string) => app.run(({ Deeplink }, url) => Deeplink.onLinking(url), link);
  // Only said to be so, for the form's code may still be on its way.
  const tell = (event: "offline" | "online") => page.evaluate((name) => window.dispatchEvent(new Event(name)), event);
  await tell("offline");
  await follow(linkTo("a3"));
  await expect(page.getByText("Анкета клиента")).toBeVisible();
  await expect(page.getByText(/устарела/)).toHaveCount(0);
  await tell("online");
  await field(page, "Имя").fill("Анна");
  await app.run(({ actions }) => actions.profile.onLogout());
  await app.isAt("search");

  await app.enter(stand, ANNA);
  await stand.rule({ path: "checkCreditLeadApplication", times: 2, status: 502, body: "down" });
  await follow(linkTo("expired"));
  await page.getByRole("button", { name: "Повторить" }).tap();
  await expect(page.getByText("Ссылка, по которой вы перешли, устарела")).toBeVisible();
  await expect(page.getByRole("link", { name: "+7 (800) 000-00-02" })).toBeVisible();
  await page.getByRole("button", { name: "Написать менеджеру" }).tap();
  await app.isAt("chat");
  await expect(page.getByText(/Я хочу сообщить дополнительные данные/)).toBeVisible();
});

test("an application that ends while its form is filled in says so", async ({ page, stand, open }) => {
  const app = await open({ user: ANNA });
  const form = Object.fromEntries([...step1, ...step2].map((name) => [name, "а"]));
  await app.dispatch(SECOND_CALL_SAVE_FORM, { form: { ...form, familyStatus: 2, numOfChildren: "0" } });
  await app.run(({ Deeplink }, url) => Deeplink.onLinking(url), linkTo("a4"));
  await fill(page, work);
  await next(page).tap();
  await page.getByRole("switch", { name: /^Согласие/ }).tap();
  for (const path of ["saveLeadPersonalInfo", "checkCreditLeadApplication"]) {
    await stand.rule({ path, status: 400, body: { errors: [{ code: "ApplicationLinkExpired" }] } });
  }
  await next(page).tap();
  await expect(page.getByText("Ссылка, по которой вы перешли, устарела")).toBeVisible();
});
