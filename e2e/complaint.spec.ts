import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { ANNA, enterCode, expect, test } from "./harness";

const COMPLAINTS = "/carfeedback/createCarComplaint";

test("a guest complains about an ad once he has signed in; a failure costs him nothing that he wrote", async ({
  page,
  stand,
  open,
}) => {
  await stand.config({ isShowComplaintWidget: true });
  const app = await open();
  const idCar = await app.run(async ({ RestV2 }) => {
    const { results } = await RestV2.request("getCars", { page: 1, perPage: 1 });
    return results[0].uuid;
  });
  await app.dispatch(LISTCAR_OPEN_CAR, { idCar });
  const complain = page.getByRole("button", { name: "Пожаловаться на объявление" });
  const note = page.getByText("Только для авторизованных пользователей");
  const reasons = page.getByRole("dialog", { name: "Причины жалобы" });
  const send = reasons.getByRole("button", { name: "Отправить" });
  await complain.scrollIntoViewIfNeeded();
  await expect(note).toBeVisible();

  await complain.tap();
  await page.getByRole("textbox", { name: "Ваш номер телефона" }).pressSequentially("9000000001");
  await enterCode(page, stand, ANNA);
  await expect(reasons).toBeVisible();
  await expect(note).toHaveCount(0);
  await expect(send).toBeDisabled();
  // The server refuses guests: he wasn't asked for before.
  expect(await stand.requests("getComplaintReasons")).toHaveLength(1);

  const fraud = reasons.getByRole("textbox", { name: "Мошенничество" });
  await reasons.getByRole("checkbox", { name: "Автомобиль уже продан" }).tap();
  await expect(send).toBeEnabled();
  await reasons.getByRole("checkbox", { name: "Мошенничество" }).tap();
  await expect(send).toBeDisabled();
  await fraud.fill("Просят предоплату");
  await expect(reasons.getByText("17/300")).toBeVisible();

  await stand.rule({ path: COMPLAINTS, times: 1, status: 500, body: {} });
  await send.tap();
  await expect(reasons.getByText("Что-то пошло не так. Попробуйте позже.")).toBeVisible();
  await expect(fraud).toHaveValue("Просят предоплату");
  await send.tap();
  await page.getByRole("button", { name: "Хорошо, спасибо" }).tap();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  const sent = { car_uuid: idCar, reasons: [expect.anything(), { id: 5, description: "Просят предоплату" }] };
  expect(await stand.bodies(COMPLAINTS)).toEqual([sent, sent]);

  await complain.tap();
  await reasons.getByRole("checkbox", { name: "Автомобиль уже продан" }).tap();
  await send.tap();
  await expect(page.getByText("Вы уже отправляли жалобу на это объявление сегодня")).toBeVisible();
});
