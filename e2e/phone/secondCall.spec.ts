import { expect, test } from "./harness";
import type { Node } from "./system/node";

const isScrolled = (nodes: Node[]): boolean =>
  nodes.some(({ scroll, children }) => Boolean(scroll?.y) || isScrolled(children));

const find = (nodes: Node[], name: string): Node | undefined =>
  nodes.reduce<Node | undefined>(
    (found, node) => found ?? (node.props.accessibilityLabel === name ? node : find(node.children, name)),
    undefined,
  );

test("the field that is typed in stands above the buttons, and they above the keyboard", async ({ start }) => {
  const phone = await start({ link: "https://velora.example/second-call-form?applicationId=a1" });
  await phone.sees("secondCallForm_go-next");
  await phone.untilStill();
  phone.hideKeyboard();
  await phone.untilStill();
  phone.touchLastField();
  await phone.untilStill();
  const { nodes, model, keyboard } = phone.shown();
  const placeOf = (name: string) => find(nodes, name)?.place ?? { y: Number.NaN, height: 0 };
  const [field, button] = [placeOf("Дополнительный номер телефона"), placeOf("secondCallForm_go-next")];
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
