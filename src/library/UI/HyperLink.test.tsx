import { fireEvent, render, screen } from "@testing-library/react";
import { HyperLink, type HyperLinkProps } from "./HyperLink";
import { Text } from "./Text";

it.each<[HyperLinkProps, string, [shown: string, address: string][]]>([
  [{ text: "Все [акции|https://a.ru/x?a=$&], да" }, "Все акции, да", [["акции", "https://a.ru/x?a=$&"]]],
  [
    { text: "[1|https://a.ru] [2|https://a.ru]" },
    "2 2",
    [
      ["2", "https://a.ru"],
      ["2", "https://a.ru"],
    ],
  ],
  [
    { text: "[a|] [|https://a.ru] [a|b|c] [x] [a [b|https://b.ru]] ]" },
    " https://a.ru b [x] [a b] ]",
    [
      ["https://a.ru", "https://a.ru"],
      ["b", "https://b.ru"],
    ],
  ],
  [
    { text: "см. velora.example/a_(b). И (www.a.рф)!" },
    "см. velora.example/a_(b). И (www.a.рф)!",
    [
      ["velora.example/a_(b)", "https://velora.example/a_(b)"],
      ["www.a.рф", "https://www.a.рф"],
    ],
  ],
  [
    { text: "https://a.ru/1,https://b.ru/2" },
    "https://a.ru/1,https://b.ru/2",
    [
      ["https://a.ru/1", "https://a.ru/1"],
      ["https://b.ru/2", "https://b.ru/2"],
    ],
  ],
  [
    { text: "мир.ruки me@a.ru javascript://a.ru/%0aalert(1) 12.5" },
    "мир.ruки me@a.ru javascript://a.ru/%0aalert(1) 12.5",
    [],
  ],
  [{ text: "[a|https://a.ru]", linkText: () => "там" }, "[a|там]", [["там", "https://a.ru"]]],
  [
    {
      text: "no",
      children: (
        <Text>
          да <Text>https://a.ru</Text>
        </Text>
      ),
    },
    "да https://a.ru",
    [["https://a.ru", "https://a.ru"]],
  ],
])("%j", (props, shown, links) => {
  const onPress = jest.fn();
  const { container } = render(<HyperLink {...props} onPress={onPress} />);
  expect(container.textContent).toBe(shown);
  const found = screen.queryAllByRole("link");
  for (const link of found) fireEvent.click(link);
  expect(found.map((link, index) => [link.textContent, onPress.mock.calls[index][0]])).toEqual(links);
});

it("an address with a long row of brackets behind it is found in no time worth naming", () => {
  const start = performance.now();
  render(<HyperLink text={`https://a.ru${")".repeat(40_000)}`} />);
  expect(performance.now() - start).toBeLessThan(1000);
  expect(screen.getByRole("link").textContent).toBe("https://a.ru");
});
