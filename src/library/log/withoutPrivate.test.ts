import { HIDDEN } from "./redact";
import { privateText, withoutPrivate } from "./withoutPrivate";

test.each<[string, Record<string, unknown>, Record<string, unknown>]>([
  [
    "a message that couldn't be sent",
    { request: "publishMsg", params: { chan: "c7", t: "text", d: { text: "Торг?", car_id: 5 } }, code: 500 },
    { request: "publishMsg", params: { d: { car_id: 5 } }, code: 500 },
  ],
  [
    "an answer that has to be given again",
    { device_info: { mapErrorRequests: [{ name: "chat.onAnswerBot", param: { text: "Торг?", seq: 5 } }] } },
    { device_info: { mapErrorRequests: [{ name: "chat.onAnswerBot", param: { seq: 5 } }] } },
  ],
  [
    "a form that was refused",
    {
      infoParams: { first_name: "Анна", passport: 4509123456, account: 4509123456, region: 77, context_type: "osago" },
      infoData: { errors: [{ code: "WrongName", data: "Анна" }] },
    },
    { infoParams: { region: 77, context_type: "osago" }, infoData: { errors: [{ code: "WrongName" }] } },
  ],
  [
    "an answer that is no JSON",
    {
      infoInfo: { error: new SyntaxError(`Unexpected token 'x', ..."name":"Анна"... is not valid JSON`) },
      body: "Анна",
    },
    { infoInfo: { error: "SyntaxError: Unexpected token 'x' is not valid JSON" }, body: undefined },
  ],
  [
    "numbers and addresses in any text",
    { text: "Позвонить +7 (999) 123-45-67", info: "anna@mail.ru", id: "d3b07384-d9a0-4e9b-8c5a-79990001122a" },
    { text: `Позвонить ${HIDDEN}`, info: HIDDEN, id: "d3b07384-d9a0-4e9b-8c5a-79990001122a" },
  ],
  [
    "what a link says",
    {
      url: "velora://velora.example/chat/common?send_message=Мой паспорт 4509&from=push&id=5",
      triedPage: "https://velora.example/Анна Ким/form?name=Kim&page=2&sum=1234567#Ким",
      site: "/push?data=%7B%22topic_key%22%3A%22Анна%22%7D",
      uri: 'Не открылась https://velora.example/chat?page=2&send_message="Анна" & Ким, дом #5, "Ким"',
      parameters: { send_message: "Паспорт", from: "push", id: 5, data: { topic_key: "Анна" }, text: "Kim" },
    },
    {
      url: `velora://velora.example/chat/common?send_message=${HIDDEN}&from=push&id=5`,
      triedPage: `https://velora.example/${HIDDEN}/form?name=${HIDDEN}&page=2&sum=${HIDDEN}${HIDDEN}`,
      site: `/push?data=${HIDDEN}`,
      uri: `Не открылась https://velora.example/chat?page=2&send_message=${HIDDEN}&${HIDDEN}=${HIDDEN}${HIDDEN}`,
      parameters: { from: "push", id: 5 },
    },
  ],
])("outside services don't learn of %s", (_what, given, shown) => {
  expect(withoutPrivate(given)).toEqual(shown);
});

test("the address of a request names nobody", () => {
  expect(privateText("https://x.ru/users?phone=%2B79991234567&user_name=anna&page=2")).not.toMatch(/9991234567|anna/);
  expect(privateText("tel:89991234567")).toBe(`tel:${HIDDEN}`);
});
