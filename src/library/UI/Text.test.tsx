import { render, screen } from "@testing-library/react";
import { connections } from "@/library/connections";
import { tell } from "@/platform/tell";
import { Platform } from "@/services/Platform";
import { type KitTextProps, Text } from "./Text";

jest.mock("@/platform/tell", () => ({ tell: jest.fn() }));

const draw = (props: KitTextProps) => {
  const { container } = render(<Text {...props} />);
  const element = container.firstElementChild;
  if (!(element instanceof HTMLElement)) throw new Error("nothing was drawn");
  return element;
};

const BOLD = { fontFamily: "Bold" };
/** The content with its bold pieces in brackets. */
const marked = (element: HTMLElement) =>
  [...element.childNodes]
    .map((node) => (node instanceof HTMLElement ? `<${node.textContent}>` : node.textContent))
    .join("");

test.each<[string, KitTextProps["children"], string[], string]>([
  ["a word in the middle", "цена от 5 млн", ["от"], "цена <от> 5 млн"],
  ["only its first place", "да и да", ["да"], "<да> и да"],
  ["each text by itself", ["раз-", "раз"], ["раз"], "<раз>-<раз>"],
  ["a text that begins with a bracket", "[x] цена", ["цена"], "<x] ><цена>"],
  ["signs that a replacement would obey", "за $& всё", ["$&"], "за <$&> всё"],
  ["fragments of which one is part of another", "Tesla Bold Te", ["Tesla", "Bold", "Te"], "<Tesla> <Bold> <Te>"],
  ["nothing that is missing", "цена", ["нет"], "цена"],
])("bold: %s", (_what, children, boldText, expected) => {
  expect(marked(draw({ children, boldText, styleBold: BOLD }))).toBe(expected);
});

test("a placeholder takes the place of the text, the skeleton before the bar before the markup", () => {
  const texts = { children: "секрет", accessibilityLabel: "label" };
  expect(draw({ ...texts, isDummy: true, html: true }).textContent?.trim()).toBe("");
  const skeleton = draw({ ...texts, isDummy: true, skeleton: true });
  expect(skeleton.style.borderRadius || getComputedStyle(skeleton).borderTopLeftRadius).toBe("4px");
  expect(getComputedStyle(skeleton.children[0]).opacity).toBe("0");
});

test("a figure stays in one line with its word", () => {
  render(<Text i18n>Не более 24 часов и 3 раз</Text>);
  expect(screen.getByText(/24/).textContent).toBe("Не более 24\u00a0часов и 3\u00a0раз");
});

test("what is new is told with the links in it", () => {
  jest.useFakeTimers();
  draw({ isTold: true, children: ["Код недействителен. ", <Text key="link">Отправьте код повторно.</Text>] });
  jest.runAllTimers();
  expect(tell).toHaveBeenCalledWith("Код недействителен. Отправьте код повторно.");
  jest.useRealTimers();
});

test("only automated tests see the label", () => {
  expect(draw({ children: "а", accessibilityLabel: "title" }).getAttribute("aria-label")).toBeNull();
  Platform.buildType = "autotesting";
  expect(draw({ children: "а", accessibilityLabel: 7 }).getAttribute("aria-label")).toBe("7");
  Platform.buildType = "";
});

test("markup becomes texts and links; scripts and links to scripts are dropped", async () => {
  const links: string[] = [];
  connections.onLinking = (link) => links.push(link);
  const html = `<p>Цена <b>и</b>
    <a href="velora://a">скидка</a><script>alert(1)</script></p><a href=" java\nscript:alert(1)">нет</a><li>пункт</li>
    <img src="x" onerror="alert(1)">`;
  render(<Text html>{html}</Text>);
  const link = await screen.findByText("скидка");
  expect(link.parentElement?.textContent).toBe("Цена и скидка");
  expect(document.body.innerHTML).not.toMatch(/script|onerror/i);
  expect(screen.getByText("пункт").parentElement?.parentElement?.textContent).toBe("•пункт");
  link.click();
  screen.getByText("нет").click();
  expect(links).toEqual(["velora://a"]);
  delete connections.onLinking;
});
