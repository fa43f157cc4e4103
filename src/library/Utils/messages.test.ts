import { parseObjectMsg, readMessage, readMessages, toMilliseconds } from "./messages";
import { fromDecode } from "./text";

const NB = "\u00a0";
const CAR = "https://velora.example/cars/used/lada/vesta/0f-1";
const BILL = "https://bills.velora.example/shortlink/a1";

const file = (key: number, name = "a.png", uri = "u", fileType = "image/png") => ({
  id: key,
  isLoad: false,
  uri,
  fileType,
  properties: { name },
});
const sent = { d: { link: "u", name: "a.png", mime: "image/png" } };
const pay = (title: string, text: string, url: string, words = "") => ({
  text: { text: words },
  written: expect.stringContaining(url),
  buttonLinksSingle: { title, buttons: [{ text, uri: [{ url }] }] },
});
const shows = (text: string) => ({ text: { text } });

test.each<[string, string | undefined, object, object]>([
  ["a text", undefined, { text: "Привет" }, shows("Привет")],
  ["a form", "form_button", { text: "Форма" }, shows("")],
  ["a type of a later version", "poll", { text: "?" }, shows(expect.stringContaining("обновите приложение"))],
  ["a bill of an unknown type", "poll", { text: "[w://u]" }, pay("Счет на оплату", "Оплатить", "w://u")],
  [
    "a masked input",
    "input_mask",
    { text: "Телефон", mask: "+7", keyboard_type: "phone-pad" },
    { ...shows(""), mask: { title: "Телефон", mask: "+7", validator: undefined, keyboardType: "phone-pad" } },
  ],
  [
    "answers to choose from",
    "selection_buttons",
    { text: "Срок?", buttons: [{ message: "5 лет", text: "5" }], for_user_ids: [7], buttons_style: "SUGGEST" },
    {
      ...shows("Срок?"),
      selectionsButton: {
        title: "Срок?",
        buttons: [{ message: "5 лет", text: "5" }],
        for_user_ids: ["7"],
        buttonStyle: "SUGGEST",
      },
    },
  ],
  ["a photo", "image", { text: "Вот", ...sent.d }, { ...shows("Вот"), fileSource: { 0: file(0) } }],
  [
    "photos",
    "images_pack",
    { text: "!", images: [sent, sent] },
    { ...shows(""), fileSource: { 0: file(0), 1: file(1) } },
  ],
  ["a file of the reader's own phone", "document", { ...sent.d, link: " file:///data/a.png" }, shows("")],
  ["photos without data", "images_pack", { images: [sent, {}] }, shows("")],
  ["attachments", undefined, { text: "Вот", attachments: [sent] }, { ...shows("Вот"), fileSource: { 0: file(0) } }],
  ["a photo without a text", "image", { text: null, ...sent.d }, { ...shows(""), fileSource: { 0: file(0) } }],
  [
    "files in the text",
    undefined,
    { text: "Вот attachment://image/png a.png u attachment://text/plain b.txt w\n" },
    { ...shows("Вот"), fileSource: { 1: file(1), 2: file(2, "b.txt", "w", "text/plain") } },
  ],
  ["a file in the text without its address", undefined, { text: "attachment://image/png a.png" }, shows("")],
  [
    "a request to rate",
    "rate_button",
    { link: "u" },
    { ...pay("Нам важно Ваше мнение о работе сервиса", "Оценить", "u"), written: undefined },
  ],
  [
    "a bill",
    undefined,
    { text: `12500,5 ${BILL} спасибо` },
    pay(`Счет на 12 500,5${NB}₽`, "Оплатить", BILL, "спасибо"),
  ],
  [
    "a bill without a sum",
    undefined,
    { text: `Иван, оплатите\n${BILL}\nдо среды` },
    pay("Счет на оплату", "Оплатить", BILL, "Иван, оплатите\n\nдо среды"),
  ],
  ["the last of two bills", undefined, { text: "[a|w://b] [Полис | w://u ]" }, pay("Полис", "Оплатить", "w://u")],
  ["a bill with its button", undefined, { text: "[|Купить|w://u|x]" }, pay("Счет на оплату", "Купить", "w://u")],
  ["a bill without its beginning", undefined, { text: "w://u]" }, pay("Счет на оплату", "Оплатить", "w://u")],
  [
    "a bill among words",
    undefined,
    { text: "Готово :] [Полис|w://u] Ждём [до среды]" },
    pay("Полис", "Оплатить", "w://u", "Готово :]  Ждём [до среды]"),
  ],
  [
    "brackets without an address",
    undefined,
    { text: "За 900 [если торг] :] [a|b]" },
    shows("За 900 [если торг] :] [a|b]"),
  ],
  ...[
    [`Смотрите ${CAR}!`, "Смотрите!"],
    [`Что лучше: ${CAR} или ${CAR}2?`, `Что лучше: или ${CAR}2?`],
    [`Видел такую (${CAR}), www.other.ru дешевле`, "Видел такую, www.other.ru дешевле"],
    [`${CAR}, торг?`, "торг?"],
    [`Как у «${CAR}» [или ${CAR}2]`, `Как у [или ${CAR}2]`],
    [`Продана [вот: ${CAR}]`, "Продана [вот: ]"],
    [`${CAR},${CAR}2`, `${CAR}2`],
  ].map(([text, words]): [string, undefined, object, object] => [
    `a car in ${text}`,
    undefined,
    { text },
    { ...shows(words), written: text, buttonLinkCar: { uuid: "0f-1", link: CAR, host: "velora.example" } },
  ]),
  ["a page that only names a car", undefined, { text: `https://a.ru/?${CAR}` }, shows(`https://a.ru/?${CAR}`)],
  ["a link turned around", undefined, { text: "\u202ehttps://a.ru/ur.b" }, shows("https://a.ru/ur.b")],
  [
    "a document whose name is turned around",
    "document",
    { ...sent.d, name: "Договор\u202efdp.exe" },
    { ...shows(""), fileSource: { 0: file(0, "Договорfdp.exe") } },
  ],
  ["a text that is none", undefined, { text: { bold: true } }, shows("")],
])("%s", (_what, type, body, content) => {
  expect(parseObjectMsg(body, type)).toEqual(content);
});

test.each([
  [{ amount: 1234567.125 }, `Сумма: 1 234 567,125${NB}₽`],
  [{ amount: 0, title: "Полис" }, `Полис. Сумма: 0${NB}₽`],
  [{ amount: null }, ""],
])("a payment of %j", (body, title) => {
  const links = { link: "u", links: [{ url: "w" }], type: "KavoPay", event: "pay" };
  expect(parseObjectMsg({ ...body, ...links }, "pay_button").buttonLinksSingle).toEqual({
    title,
    buttons: [{ text: "Оплатить", uri: [{ url: "u" }, { url: "w" }], type: "kavopay", analyticsEvent: "pay" }],
  });
});

test("a link button opens a page, or the login with the extended level", () => {
  const body = {
    text: "Войдите",
    title: "Вход",
    link: "https://a?x=1#b",
    links: [{ url: "" }, { url: "u?authLevel=1" }],
  };
  expect(parseObjectMsg(body, "link_button").buttonLinksSingle?.buttons[0]).toMatchObject({ text: "Вход " });
  expect(parseObjectMsg({ ...body, type: "KAVO_ID_AUTH_LINK" }, "link_button")).toEqual({
    ...shows("Войдите"),
    authLink: { uri: [{ url: "https://a?x=1&authLevel=2#b" }, { url: "u?authLevel=1" }], analyticsEvent: undefined },
  });
});

test("a car with a long row of commas behind it is found in no time worth naming", () => {
  const start = performance.now();
  expect(parseObjectMsg({ text: CAR + ",".repeat(40_000) }).buttonLinkCar?.link).toBe(CAR);
  expect(performance.now() - start).toBeLessThan(1000);
});

test("a stored message is read with the one that it answers; one that can't be read costs no other", () => {
  const payload = (id: string, ts: number) => fromDecode({ id, t: "default", d: { text: id }, ts, user_id: 7 });
  const item = { id: "g", seq: 5, payload: payload("Ответ", 1_700_000_000) };
  const reply = { reply_at_id: "q", reply_at_seq: 3, reply_at_payload: payload("Вопрос", 1_700_000_000_123) };
  const read = (id: string, time: number, more: object) => ({
    id,
    ...shows(id),
    t: "default",
    time,
    userId: 7,
    ...more,
  });
  const answer = read("Ответ", 1_700_000_000_000, { idG: "g", seq: 5 });
  expect(readMessage({ ...item, ...reply })).toEqual({
    ...answer,
    reply_at_payload: read("Вопрос", 1_700_000_000_123, { seq: 3 }),
  });
  const broken = ["", "%", fromDecode({ id: 1, ts: 5 })].map((each) => ({ ...item, payload: each }));
  expect(readMessages([...broken, { ...item, ...reply, reply_at_payload: "%" }])).toEqual([answer]);
  expect(toMilliseconds(999)).toBe(999_000);
});
