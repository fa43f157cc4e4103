/*
 * Renders Markdown and HtmlRender into a DOM and checks the text they show, the links they open
 * and what hostile input leaves in the page. Opened addresses are caught by a mock put into
 * connections, and analytics events by a spy. Fake timers drive the parser's loading and the delay
 * before a link opens, so a test draws first and then moves the clock itself.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import type { ReactNode } from "react";
import { connections } from "@/library/connections";
import { Analytics } from "@/services/Analytics";
import { HtmlRender } from "../HtmlRender";
import { Markdown, type MarkdownProps } from ".";

const onLinking = jest.fn();
/**
 * The empty implementation keeps real events from being sent. Clearing the mocks after a test
 * forgets the calls but keeps this implementation.
 */
const customEvent = jest.spyOn(Analytics, "customEvent").mockImplementation(() => undefined);
beforeAll(() => Object.assign(connections, { onLinking }));
// The connections object is shared by whoever imports it, so the mock is taken out again.
afterAll(() => {
  delete connections.onLinking;
});
beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.clearAllMocks();
  jest.useRealTimers();
});

/**
 * The async form also lets promises settle between timers, which the parser's import needs; act
 * applies the state updates that follow.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Markdown shows plain text until its parser has loaded; the 50 ms let it arrive, so tests see the
 * parsed result.
 */
async function draw(element: ReactNode) {
  const { container } = render(element);
  await pass(50);
  return container;
}

// Each row holds the source, the text it should show and optional props. textContent puts nothing
// between blocks, so a list of two items reads as one run, "1.раз2.два". The same "- 100 000 ₽" is
// a list item by default and a discount when inline.
it.each<[string, string, MarkdownProps?]>([
  ["Скидка 50 000 ₽/мес", "Скидка 50 000 ₽/мес"],
  ['**Тариф** "Всё" -- 1', "Тариф «Всё» – 1"],
  ["одна<br/>две<br />три<br>четыре", "одна\nдве\nтри\nчетыре"],
  ["слово <b>жирное</b> <script>alert(1)</script>", "слово жирное alert(1)"],
  ["1. раз\n2. два", "1.раз2.два"],
  ["- 100 000 ₽", "•100 000 ₽"],
  ["- 100 000 ₽", "- 100 000 ₽", { isInline: true }],
  ["+ **подарок** & 1. место", "+ подарок & 1. место", { isInline: true }],
  ["#### **Личная** встреча", "Личная встреча", { isInline: true }],
  ["# *a* https://a.ru", "# a https://a.ru", { markdownit: { only: ["emphasis"] } }],
])("%s reads as %s", async (text, shown, props = {}) => {
  const container = await draw(<Markdown {...props}>{text}</Markdown>);
  expect(container.textContent).toBe(shown);
});

// A given text style replaces the default one, but Markdown puts the plain style with the typeface
// before it in the array, so only the size changes here.
it("a text of another size keeps the app's typeface", async () => {
  const text = "Скидка";
  await draw(<Markdown style={{ text: { fontSize: 12 } }}>{text}</Markdown>);
  const { fontFamily, fontSize } = getComputedStyle(screen.getByText(text));
  expect([fontFamily, fontSize]).toEqual([expect.stringContaining("Regular"), "12px"]);
});

it("of links pressed one after the other only the last opens", async () => {
  const onPress = jest.fn();
  await draw(
    ["[one](https://a.ru/1)", "https://a.ru/2"].map((text) => (
      <Markdown key={text} onPress={onPress}>
        {text}
      </Markdown>
    )),
  );
  fireEvent.click(screen.getByText("one"));
  await pass(200);
  // The first link waits 400 ms to open, so at 200 ms it is still pending. Both presses use the
  // same functionLast key, and the second one takes its place; onPress runs at the press itself
  // and so counts both.
  fireEvent.click(screen.getByText("https://a.ru/2"));
  await pass(1000);
  expect(onPress).toHaveBeenCalledTimes(2);
  expect(onLinking.mock.calls).toEqual([["https://a.ru/2"]]);
});

it("addresses without a scheme are links, too", async () => {
  const text = "Читайте velora.ru/auto и www.velora.ru. Или нет.Да";
  await draw(<Markdown>{text}</Markdown>);
  // The exact list also proves that the full stop after an address stays out of it and that
  // "нет.Да" makes no link.
  expect(screen.getAllByRole("link").map((link) => link.getAttribute("href"))).toEqual([
    "https://velora.ru/auto",
    "https://www.velora.ru",
  ]);
});

/**
 * Script and data addresses in tags and in Markdown, some disguised by an encoded line break or a
 * leading space, along with event attributes and elements that load or run content.
 */
const HOSTILE = [
  '<a href="javascript:alert(1)" onclick="alert(1)">a</a>',
  '<a href="java&#10;script:alert(1)">a</a>',
  '<a href=" data:text/html,x">a</a>',
  '<img src="x" onerror="alert(1)">',
  '<img src="data:image/svg+xml,x">',
  "<iframe src='https://a.ru'></iframe><style>*{}</style><script>alert(1)</script><object data='x'></object>",
  '<rbutton text="a" link="" onaction="alert(1)" dangerouslysetinnerhtml="x" href="javascript:alert(1)"></rbutton>',
  "[a](javascript:alert(1)) [a](data:text/html,x) ![a](data:image/png;base64,x) <javascript:alert(1)>",
];
it.each(HOSTILE)("%s puts nothing into the page that runs or loads", async (text) => {
  const container = await draw(
    <>
      <Markdown>{text}</Markdown>
      <HtmlRender htmlContent={text} />
    </>,
  );
  // Both renderers draw into this container, so one query covers them. It allows no link or image
  // at all, not just none with a bad address.
  expect(container.querySelector("a, img, iframe, style, script, object, [onclick], [onerror], [onaction]")).toBeNull();
});

it.each(["<img src='https://a.ru/1.png'>", "<h2>Акция</h2>", "<div>Акция</div>"])(
  "a link around %s opens, also among tags that no language knows",
  async (content) => {
    // Every plain object inherits members called constructor and valueOf, so looking up a tag or
    // class by such a name must not take them for a renderer or a style.
    await draw(
      <HtmlRender htmlContent={`<constructor class="valueOf"><a href="https://a.ru/2">${content}</a></constructor>`} />,
    );
    fireEvent.click(screen.getByRole("link"));
    await pass(160);
    expect(onLinking.mock.calls).toEqual([["https://a.ru/2"]]);
  },
);

it("markup reports and opens its links, and its buttons take only their texts and kind", async () => {
  const onLink = jest.fn();
  const onLayout = jest.fn();
  await draw(
    <HtmlRender
      htmlContent={
        '<a href="https://a.ru/1" event_name="doc">one</a><row><h2>Да</h2></row>' +
        '<rbutton fullG="1" text="Дальше" disabled="1" textStyle="big" link="https://a.ru/2">no</rbutton>'
      }
      stylesContent={{ big: { fontSize: 31 } }}
      onLink={onLink}
      onLayout={onLayout}
    />,
  );
  fireEvent.click(screen.getByText("one"));
  // The event is reported at the press, before the link opens.
  expect(customEvent.mock.calls).toEqual([["doc"]]);
  await pass(100);
  expect(getComputedStyle(screen.getByText("Дальше")).fontSize).toBe("31px");
  fireEvent.click(screen.getByRole("button", { name: "Дальше" }));
  // The first link was pressed 100 ms before the button, so had it survived, it would have opened
  // by now. The button's own address opens exactly 160 ms after its press: not at 159, but one
  // millisecond later. Its disabled attribute has no effect.
  await pass(159);
  expect(onLinking).not.toHaveBeenCalled();
  await pass(1);
  expect(onLinking.mock.calls).toEqual([["https://a.ru/2"]]);
  expect(onLink).toHaveBeenCalledTimes(2);
  // The button's caption comes from its text attribute, and what stands between its tags is
  // dropped.
  expect(screen.queryByText("no")).toBeNull();
});
