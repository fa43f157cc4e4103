import { expect, test } from "./harness";
import type { Node } from "./system/node";

const isScrolled = (nodes: Node[]): boolean =>
  nodes.some(({ scroll, children }) => Boolean(scroll?.y) || isScrolled(children));

test("the field that is typed in stands above the buttons, and they above the keyboard", async ({ start }) => {
  const phone = await start({ link: "https://velora.example/second-call-form?applicationId=a1" });
  await phone.sees("secondCallForm_go-next");
  await phone.untilStill();
  phone.hideKeyboard();
  await phone.untilStill();
  phone.touchLastField();
  await phone.untilStill();
  const { model, keyboard } = phone.shown();
  const [field, button] = ["Дополнительный номер телефона", "secondCallForm_go-next"].map(phone.whereIs);
  expect(field.y + field.height).toBeLessThan(button.y);
  expect(button.y + button.height).toBeLessThan(model.height - keyboard);
});

test("a form for the bank asks for what is missing, and neither a key nor a swipe closes it by mistake", async ({
  os,
  start,
}) => {
  const phone = await start({ link: "https://velora.example/second-call-form?applicationId=a1" });
  // The first field gets the keyboard, which covers the button.
  await phone.sees("secondCallForm_go-next");
  await phone.untilStill();
  expect(isScrolled(phone.shown().nodes), "the first field to need no scrolling").toBe(false);
  phone.hideKeyboard();
  await phone.touch("secondCallForm_go-next");
  await phone.sees("Обязательное поле");
  // Above the keyboard of iOS stands a bar that leads through the fields.
  expect(phone.shows("Готово")).toBe(os === "ios");
  if (os === "ios") for (let field = 1; field < 4; field += 1) await phone.touch("Следующее поле");
  if (os === "ios") await phone.sees({ gestureEnabled: false });
  else phone.goBack();
  await phone.isAt("secondCallForm");
});
