import { Messages } from "./shapes";
import type { ChatMessage } from "./types";

/** Each member that a message can have; what is kept on the device has to come back whole. */
const whole: Required<ChatMessage> = {
  id: 3,
  idG: 1_800_000_000_000,
  seq: 8,
  t: "images_pack",
  time: 1_800_000_000_000,
  userId: "7",
  text: { text: "Да" },
  typed: "Да",
  written: "Да, счёт",
  isNotSend: true,
  isErrorSend: false,
  isRead: false,
  answer: { delay_call_name: "later", delay_call_period: 15 },
  uploaded: [{ t: "image", d: { link: "https://files/a.png", name: "a.png", mime: "image/png" } }],
  firstTry: 1,
  lastTry: 2,
  after: 7,
  fileSource: {
    0: {
      id: 0,
      uri: "file://a.png",
      fileType: "image/png",
      isLoad: true,
      properties: { name: "a.png", fileSize: 1, width: 2, height: 3 },
    },
  },
  buttonLinksSingle: {
    title: "Счёт",
    buttons: [{ text: "Оплатить", uri: [{ url: "https://bill" }], type: "main", analyticsEvent: "pay" }],
  },
  authLink: { uri: [{ url: "https://login" }], analyticsEvent: "login" },
  buttonLinkCar: { uuid: "u1", link: "https://velora.example/cars/all/u1", host: "velora.example" },
  selectionsButton: { title: "Когда?", buttons: [{ text: "Завтра" }], for_user_ids: ["7"], buttonStyle: 1 },
  mask: { title: "Телефон", mask: "+7", validator: "phone", keyboardType: "numeric" },
  reply_at_payload: { id: 2, time: 1, userId: "8", text: { text: "Когда?" } },
};

test("a message comes back from the device as it was kept there", () => {
  const kept = JSON.parse(JSON.stringify({ 3: whole }));
  expect(Messages(kept)).toEqual({ 3: whole });
});
